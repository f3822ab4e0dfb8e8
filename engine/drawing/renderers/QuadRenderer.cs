using System;

namespace Cinderhold.Engine;

/// <summary>
/// What is drawn as flat pieces of a texture: sprites, texts, particles. It keeps its corners in the world, and fills
/// them in anew when it is stale.
/// </summary>
public abstract class QuadRenderer : Renderer
{
    private QuadVertex[] _corners = [];
    private int _count;

    /// <summary>Its corners must be filled in anew.</summary>
    private protected bool AreCornersStale { get; set; } = true;

    /// <summary>The texture that its quads show; null leaves it to the material.</summary>
    private protected abstract Texture? Texture { get; }

    /// <summary>Writes its corners, with <see cref="Begin"/>.</summary>
    private protected abstract void Fill();

    /// <summary>Room for so many quads: four corners each, clockwise from the lower left.</summary>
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
