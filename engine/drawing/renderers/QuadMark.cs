namespace Cinderhold.Engine;

/// <summary>What tells a ready quad from others without a look at it: twenty thousand of these fit in the processor's cache.</summary>
internal struct QuadMark
{
    /// <summary>Its number in <see cref="DrawLooks"/>.</summary>
    public int Look;

    /// <summary>Another one after each change, and never that of another quad.</summary>
    public int Version;
}
