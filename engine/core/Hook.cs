namespace Cinderhold.Engine;

/// <summary>The calls that a component may have, each found by its name with "On" before it.</summary>
public enum Hook
{
    /// <summary>Inside the call that adds or copies it; at first activation when its object is inactive.</summary>
    Created,
    Activated,
    /// <summary>Once, before its first <see cref="Frame"/>.</summary>
    FirstFrame,
    Frame,
    LateFrame,
    FixedStep,
    Deactivated,
    ObjectDestroyed,
    AppQuit,
    /// <summary>The overlay pass, with immediate-mode drawing. <see cref="DrawOverlay"/> is another name for it.</summary>
    DebugGui,
    DrawOverlay,
    /// <summary>A camera began or ceased to see its renderer.</summary>
    Seen,
    Unseen,
    /// <summary>Before and after a camera draws, for the components on the camera's object; before, also for a renderer's.</summary>
    BeforeDraw,
    AfterDraw,
    /// <summary>With one bool.</summary>
    PauseChanged,
    FocusChanged,
    /// <summary>With the other collider.</summary>
    TriggerEntered,
    TriggerLeft,
}
