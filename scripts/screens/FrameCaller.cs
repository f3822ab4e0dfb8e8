using System;
using Cinderhold.Engine;

/// <summary>Calls a delegate in every frame, for classes that are not components.</summary>
public class FrameCaller : Component
{
    public Action? Call;

    private void OnFrame() => Call?.Invoke();
}
