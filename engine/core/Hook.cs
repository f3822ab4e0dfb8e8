namespace Cinderhold.Engine;

/// <summary>The callbacks that a component can have. The method's name is "On" and the name of the value.</summary>
public enum Hook
{
    /// <summary>Runs within the call that adds or copies the component, or at the first activation of an inactive object.</summary>
    Created,
    Activated,
    /// <summary>Runs once, before the first <see cref="Frame"/>.</summary>
    FirstFrame,
    Frame,
    LateFrame,
    FixedStep,
    Deactivated,
    ObjectDestroyed,
    AppQuit,
    /// <summary>Draws immediate-mode controls over the picture. <see cref="DrawOverlay"/> is another name for it.</summary>
    DebugGui,
    DrawOverlay,
    /// <summary>Called when any camera begins, or no camera continues, to see the component's renderer.</summary>
    Seen,
    Unseen,
    /// <summary>Called before and after a camera draws, on the camera's object; the first also before a renderer is drawn.</summary>
    BeforeDraw,
    AfterDraw,
    /// <summary>Has one argument of type bool.</summary>
    PauseChanged,
    FocusChanged,
    /// <summary>Has the other collider as its argument.</summary>
    TriggerEntered,
    TriggerLeft,
}
