using System;

namespace Cinderhold.Engine;

/// <summary>
/// Base of renderers that draw flat parts of a texture: sprites, texts, particles. The corners are stored in world coordinates and
/// computed again only when they are outdated.
/// </summary>
public abstract class QuadRenderer : Renderer
{
    private QuadVertex[] _corners = [];
    private int _count;

    /// <summary>Whether the corners must be computed again.</summary>
    private protected bool AreCornersStale { get; set; } = true;

    /// <summary>The texture of the quads; null uses the material's.</summary>
    private protected abstract Texture? Texture { get; }

    /// <summary>Computes the corners and writes them into the span from <see cref="Begin"/>.</summary>
    private protected abstract void Fill();

    /// <summary>Returns room for the given number of quads: four corners each, clockwise from the lower left.</summary>
    private protected Span<QuadVertex> Begin(int quads)
    {
        _count = quads * 4;
        if (_corners.Length < _count) _corners = new QuadVertex[Math.Max(_count, _corners.Length * 2)];
        return _corners.AsSpan(0, _count);
    }

    internal override void Draw(DrawList list)
    {
        if (AreCornersStale || list.DrawsAlone)
        {
            AreCornersStale = false;
            Fill();
        }
        list.AddQuads(Look(Texture), _corners.AsSpan(0, _count));
    }

    internal override void Place(ref DrawEntry entry)
    {
        AreCornersStale = true;
        base.Place(ref entry);
    }
}
