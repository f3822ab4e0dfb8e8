using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Whether releasing a pressed object counts as a click.</summary>
public enum ClickNotification
{
    None,
    Always,
    /// <summary>Only if the finger has hardly moved, since otherwise it has scrolled.</summary>
    UnlessMoved,
}

/// <summary>A finger on the interface, from its press to its release. Positions are in pixels from the lower left corner.</summary>
public sealed class WidgetTouch
{
    public int id { get; internal init; }
    public Vector2 position { get; internal set; }
    public Vector2 delta { get; internal set; }

    /// <summary>The distance from the point of the press.</summary>
    public Vector2 Traveled { get; internal set; }

    /// <summary>The camera through which the object was pressed.</summary>
    public Camera? CameraOfPress { get; internal set; }

    /// <summary>The pressed object.</summary>
    public SceneObject? pressed { get; internal set; }

    /// <summary>The dragged object. Code can pass the drag to another object.</summary>
    public SceneObject? Dragged { get; set; }

    /// <summary>The object under the finger.</summary>
    public SceneObject? current { get; internal set; }

    public bool IsDrag { get; internal set; }
    public ClickNotification ClickRule { get; set; } = ClickNotification.Always;

    /// <summary>Whether the finger has moved too far for a click.</summary>
    internal bool HasMoved { get; set; }
}
