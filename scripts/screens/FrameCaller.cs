using System;
using Cinderhold.Engine;

/// <summary>Calls a delegate in every frame, for code that is no component.</summary>
public class FrameCaller : Component
{
    public Action? Call;

    private void OnFrame() => Call?.Invoke();
}
