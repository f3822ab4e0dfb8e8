using System;
using Cinderhold.Engine;

/// <summary>Lends the frame of a scene object to code that is no component.</summary>
public class FrameCaller : Component
{
    public Action? Call;

    private void OnFrame() => Call?.Invoke();
}
