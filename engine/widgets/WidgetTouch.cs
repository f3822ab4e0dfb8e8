using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Whether letting go of what was pressed counts as a click.</summary>
public enum ClickNotification
{
    None,
    Always,
    /// <summary>Only if the finger hardly moved: it scrolled something otherwise.</summary>
    UnlessMoved,
}

/// <summary>A finger on the interface, from its press to its release. Positions are in pixels from the lower left.</summary>
public sealed class WidgetTouch
{
    public int id { get; internal init; }
    public Vector2 position { get; internal set; }
    public Vector2 delta { get; internal set; }

    /// <summary>The way from where it was pressed.</summary>
    public Vector2 Traveled { get; internal set; }

    /// <summary>The camera through which it was pressed.</summary>
    public Camera? CameraOfPress { get; internal set; }

    /// <summary>What it was pressed on.</summary>
    public SceneObject? pressed { get; internal set; }

    /// <summary>What it drags; code may hand the drag to another object.</summary>
    public SceneObject? Dragged { get; set; }

    /// <summary>What lies under it now.</summary>
    public SceneObject? current { get; internal set; }

    public bool IsDrag { get; internal set; }
    public ClickNotification ClickRule { get; set; } = ClickNotification.Always;

    /// <summary>It moved so far that it is no tap any more.</summary>
    internal bool HasMoved { get; set; }
}
