using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>A piece of a figure that turns about its joint, and all that hangs on it with it.</summary>
[Authored]
public sealed class SkeletonPart
{
    public string Name = "";

    /// <summary>The part that it hangs on, by its place in the list; -1 for the figure itself.</summary>
    public int Parent = -1;

    /// <summary>From the parent's joint to its own, in pixels of the drawing.</summary>
    public Vector2 Joint;

    /// <summary>Its pivot is the joint. None for a part that only carries others.</summary>
    public Sprite? Sprite;
}
