using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The state of one finger, or of the mouse, as canvas elements receive it.</summary>
public sealed class PointerEvent
{
    public int Finger { get; init; }

    /// <summary>The position on the screen in pixels, now and when the press began.</summary>
    public Vector2 Position { get; set; }
    public Vector2 PressPosition { get; set; }

    /// <summary>The movement since the last frame.</summary>
    public Vector2 Delta { get; set; }

    /// <summary>Whether the pointer has moved too far for a click and is dragging.</summary>
    public bool Dragging { get; set; }

    /// <summary>The topmost element under the pointer.</summary>
    public PointerHit Hit { get; set; }

    /// <summary>The object that received the press, and the object that is being dragged.</summary>
    public SceneObject? Pressed { get; set; }
    public SceneObject? Dragged { get; set; }
}

/// <summary>A canvas element under a pointer.</summary>
public readonly record struct PointerHit(SceneObject? SceneObject, CanvasGraphic? Graphic, GraphicRaycaster? Raycaster, float Distance);
