namespace Cinderhold.Engine;

/// <summary>Tells whether a ready quad has changed. The marks of twenty thousand quads fit into the processor's cache.</summary>
internal struct QuadMark
{
    /// <summary>The number of the quad's look in <see cref="DrawLooks"/>.</summary>
    public int Look;

    /// <summary>A number that changes with each change of the quad, and is unique among all quads.</summary>
    public int Version;
}
