using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>What canvas elements are told about a finger, or the mouse.</summary>
public sealed class PointerEvent
{
    public int Finger { get; init; }

    /// <summary>In pixels of the screen, now and when it was pressed.</summary>
    public Vector2 Position { get; set; }
    public Vector2 PressPosition { get; set; }

    /// <summary>How far it moved since the last frame.</summary>
    public Vector2 Delta { get; set; }

    /// <summary>It drags something: it moved too far for a click.</summary>
    public bool Dragging { get; set; }

    /// <summary>The topmost element under it.</summary>
    public PointerHit Hit { get; set; }

    /// <summary>Who took the press, and who is dragged.</summary>
    public SceneObject? Pressed { get; set; }
    public SceneObject? Dragged { get; set; }
}

/// <summary>An element that lies under a finger.</summary>
public readonly record struct PointerHit(SceneObject? SceneObject, CanvasGraphic? Graphic, GraphicRaycaster? Raycaster, float Distance);
