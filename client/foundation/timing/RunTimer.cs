using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Calls classes that are not components in every frame.</summary>
public class RunTimer : Component
{
    public event Action? OnUpdate;
    public event Action? OnFixedUpdate;
    public event Action? OnLateUpdate;

    public static RunTimer? Instance { get; private set; }

    /// <summary>The object exists until the end of the frame, but the scripts that listen to it are already gone.</summary>
    public static void ResetStatic()
    {
        if (Instance is { } old) old.OnUpdate = old.OnFixedUpdate = old.OnLateUpdate = null;
        Instance = null;
    }

    protected void OnCreated() => Instance = this;
    protected void OnFrame() => OnUpdate?.Invoke();
    protected void OnFixedStep() => OnFixedUpdate?.Invoke();
    protected void OnLateFrame() => OnLateUpdate?.Invoke();
}
