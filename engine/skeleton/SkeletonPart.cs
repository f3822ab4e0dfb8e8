using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>A part of a figure that rotates about its joint, together with all parts attached to it.</summary>
[Authored]
public sealed class SkeletonPart
{
    public string Name = "";

    /// <summary>The index of the parent part; -1 for the figure itself.</summary>
    public int Parent = -1;

    /// <summary>The vector from the parent's joint to this part's joint, in pixels of the drawing.</summary>
    public Vector2 Joint;

    /// <summary>The sprite, whose pivot is the joint; null for a part that only carries others.</summary>
    public Sprite? Sprite;
}
