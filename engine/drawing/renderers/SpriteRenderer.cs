using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>How a sprite fills a size other than its own.</summary>
public enum SpriteDrawMode
{
    /// <summary>The sprite keeps its own size.</summary>
    Simple,
    /// <summary>The borders keep their size, and the middle is stretched.</summary>
    Sliced,
    /// <summary>The borders keep their size, and the middle is repeated.</summary>
    Tiled,
}

/// <summary>Draws a sprite at the position of its object.</summary>
public sealed class SpriteRenderer : QuadRenderer
{
    [Authored] public Sprite? Sprite { get; set => Change(ref field, value); }
    [Authored] public Color Color { get; set => Change(ref field, value); } = Color.White;
    [Authored] public bool FlipX { get; set => Change(ref field, value); }
    [Authored] public bool FlipY { get; set => Change(ref field, value); }
    [Authored] public SpriteDrawMode DrawMode { get; set => Change(ref field, value); }

    /// <summary>The size in units, for the modes that can change it.</summary>
    [Authored] public Vector2 Size { get; set => Change(ref field, value); } = Vector2.One;

    public override Bounds Bounds => Sprite == null
        ? new Bounds(Transform.Position, Vector3.Zero)
        : new Bounds(new Vector3(LocalRect.Center, 0), new Vector3(LocalRect.Size, 0)).Transformed(Transform.LocalToWorld);

    private protected override Texture? Texture => Sprite is null ? null : Sprite.Texture;

    private Rect LocalRect
    {
        get
        {
            if (Sprite is null) return default;
            var rect = Sprite.LocalRect;
            if (DrawMode != SpriteDrawMode.Simple)
            {
                // The pivot keeps its position relative to the size.
                var pivot = Sprite.Pivot / Vector2.Max(Sprite.Rect.Size, new Vector2(1e-6f));
                rect = new Rect(-pivot.X * Size.X, -pivot.Y * Size.Y, Size.X, Size.Y);
            }
            if (FlipX) rect.X = -rect.XMax;
            if (FlipY) rect.Y = -rect.YMax;
            return rect;
        }
    }

    private Rect FlippedUv
    {
        get
        {
            var uv = Sprite!.UvRect;
            return new Rect(FlipX ? uv.XMax : uv.X, FlipY ? uv.YMax : uv.Y, FlipX ? -uv.Width : uv.Width, FlipY ? -uv.Height : uv.Height);
        }
    }

    internal override void Place(ref DrawEntry entry)
    {
        AreCornersStale = true;
        entry.IsQuad = Sprite != null && DrawMode == SpriteDrawMode.Simple;
        if (entry.IsQuad)
        {
            ref var quad = ref Renderers.Quads[Slot];
            Renderers.QuadMarks[Slot] = new QuadMark { Look = DrawLooks.NumberOf(Look(Sprite!.Texture)), Version = Renderers.NextQuadVersion() };
            quad.Paint(FlippedUv, Color);
            entry.Transform = Transform;
            quad.Follow(ref entry, Renderers.QuadRects[Slot] = LocalRect);
            return;
        }
        if (Sprite == null) entry.LayerBit = 0;
        base.Place(ref entry);
        entry.Stand = Transform.Position;
    }

    private protected override void Fill()
    {
        if (Sprite == null)
        {
            Begin(0);
            return;
        }
        var rect = LocalRect;
        ref readonly var place = ref Transform.LocalToWorld;
        if (DrawMode == SpriteDrawMode.Simple)
        {
            SpriteQuads.Write(Begin(1), rect, FlippedUv, Color, place);
            return;
        }
        bool tiled = DrawMode == SpriteDrawMode.Tiled;
        var columns = SpriteQuads.Pieces(stackalloc SpriteQuads.Piece[SpriteQuads.Room], Sprite, rect.Width, vertical: false, tiled, FlipX);
        var rows = SpriteQuads.Pieces(stackalloc SpriteQuads.Piece[SpriteQuads.Room], Sprite, rect.Height, vertical: true, tiled, FlipY);
        var corners = Begin(columns.Length * rows.Length);
        foreach (var row in rows)
            foreach (var column in columns)
            {
                var part = Rect.FromSides(rect.X + column.From, rect.Y + row.From, rect.X + column.To, rect.Y + row.To);
                var uv = Rect.FromSides(column.UvFrom, row.UvFrom, column.UvTo, row.UvTo);
                SpriteQuads.Write(corners, part, uv, Color, place);
                corners = corners[4..];
            }
    }
}
