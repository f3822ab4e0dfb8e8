using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The point of a text that lies at the object's position.</summary>
public enum TextAnchor { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight }

public enum TextAlignment { Left, Center, Right }

/// <summary>Draws text in the world. Lines are broken only at line breaks in the text.</summary>
public sealed class TextRenderer : QuadRenderer
{
    private Font? _shown;
    private int _pixelSize;

    [Authored] public string Text { get; set => Change(ref field, value ?? ""); } = "";

    /// <summary>The font; null is the game's default font.</summary>
    [Authored] public Font? Font { get; set => Change(ref field, value); }

    /// <summary>The font size in units.</summary>
    [Authored] public float Size { get; set => Change(ref field, value); } = 1;
    [Authored] public FontStyle Style { get; set => Change(ref field, value); }
    [Authored] public Color Color { get; set => Change(ref field, value); } = Color.White;
    [Authored] public TextAnchor Anchor { get; set => Change(ref field, value); } = TextAnchor.MiddleCenter;
    [Authored] public TextAlignment Alignment { get; set => Change(ref field, value); } = TextAlignment.Center;
    /// <summary>The distance between two baselines, as a share of the font size.</summary>
    [Authored] public float LineSpacing { get; set => Change(ref field, value); } = 1.4f;

    /// <summary>The width and height of the text, in units.</summary>
    public Vector2 Extent
    {
        get
        {
            float width = 0;
            int lines = 0;
            foreach (var line in Text.AsSpan().EnumerateLines())
            {
                lines++;
                width = MathF.Max(width, WidthOf(line));
            }
            return new(width, ((lines - 1) * LineSpacing + Used.LineHeight) * Size);
        }
    }

    public override Bounds Bounds
    {
        get
        {
            var extent = Extent;
            return new Bounds(new Vector3(LowerLeft(extent) + extent / 2, 0), new Vector3(extent, 0)).Transformed(Transform.LocalToWorld);
        }
    }

    private Font Used => Font == null ? Engine.Font.Default : Font;

    private protected override Texture? Texture => Used.Texture;
    private protected override Material DefaultMaterial => DefaultMaterials.Text;

    internal override void Draw(DrawList list)
    {
        if (FindPixelSize(Transform, Size, ref _pixelSize)) MarkStale();
        base.Draw(list);
    }

    /// <summary>
    /// Finds the size in pixels at which the camera shows a text. It changes only in steps, so that a zoom does not create glyphs
    /// in every frame. Returns true when the size has changed.
    /// </summary>
    internal static bool FindPixelSize(Transform place, float size, ref int pixelSize)
    {
        if (Camera.Current is not { } camera) return false;
        float distance = Vector3.Dot(place.Position - camera.Transform.Position, camera.Transform.Forward);
        float pixels = size * MathF.Abs(place.LossyScale.Y) * camera.PixelsPerUnitAt(distance);
        if (MathF.Abs(pixels - pixelSize) <= MathF.Max(0.5f, pixelSize * 0.1f)) return false;
        pixelSize = Math.Clamp((int)MathF.Round(pixels), 1, Engine.Font.MaxSize);
        return true;
    }

    private protected override void Fill()
    {
        var font = Used;
        if (!ReferenceEquals(font, _shown))
        {
            if (_shown is not null) _shown.Rebuilt -= OnFontRebuilt;
            (_shown = font).Rebuilt += OnFontRebuilt;
        }
        font.Request(Text, _pixelSize, Style);

        var extent = Extent;
        var start = LowerLeft(extent);
        float unit = Size / Math.Max(1, _pixelSize), y = start.Y + extent.Y - font.Ascent * Size;
        var corners = Begin(Text.Length);
        int used = 0;
        foreach (var line in Text.AsSpan().EnumerateLines())
        {
            float spare = extent.X - WidthOf(line);
            float x = start.X + (Alignment == TextAlignment.Left ? 0 : Alignment == TextAlignment.Right ? spare : spare / 2);
            foreach (var rune in line.EnumerateRunes())
            {
                var glyph = font.GetGlyph(rune.Value, _pixelSize, Style);
                if (glyph.Place.Width > 0)
                {
                    var place = new Rect(x + glyph.Place.X * unit, y + glyph.Place.Y * unit, glyph.Place.Width * unit, glyph.Place.Height * unit);
                    SpriteQuads.Write(corners[(used++ * 4)..], place, glyph.Uv, Color, Transform.LocalToWorld);
                }
                x += font.Advance(rune.Value, Size, Style);
            }
            y -= LineSpacing * Size;
        }
        Begin(used);
    }

    private protected override void OnDeactivating()
    {
        base.OnDeactivating();
        if (_shown is not null) _shown.Rebuilt -= OnFontRebuilt;
        _shown = null;
        MarkStale();
    }

    private void OnFontRebuilt(Font font) => MarkStale();

    private float WidthOf(ReadOnlySpan<char> line)
    {
        float width = 0;
        foreach (var rune in line.EnumerateRunes()) width += Used.Advance(rune.Value, Size, Style);
        return width;
    }

    private Vector2 LowerLeft(Vector2 extent) => new((int)Anchor % 3 * -0.5f * extent.X, ((int)Anchor / 3 - 2) * 0.5f * extent.Y);
}
