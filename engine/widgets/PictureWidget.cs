using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>How a picture fills its widget.</summary>
public enum SpriteType
{
    /// <summary>Stretched to the widget's size.</summary>
    Stretched,
    /// <summary>The borders keep their size, and the middle is stretched.</summary>
    NineSlice,
    /// <summary>Repeated in its original size.</summary>
    Repeated,
    /// <summary>Stretched, with only the part that <see cref="PictureWidget.FilledShare"/> specifies visible.</summary>
    Partial,
}

/// <summary>The direction in which a partly filled picture grows.</summary>
public enum FillDirection { Horizontal, Vertical, QuarterCircle, HalfCircle, Circle }

public enum SpriteFlip { None, LeftRight, UpDown, Both }

/// <summary>How the middle of a sliced picture is drawn.</summary>
public enum SpriteCenter { Empty, Stretched, Repeated }

public enum SpriteEffect { None, Gray, Highlight }

/// <summary>The common base of widgets that show a sprite or a texture.</summary>
public abstract class PictureWidget : Widget
{
    [Authored] public SpriteType type { get; set => Change(ref field, value); }
    [Authored] public FillDirection FillShape { get; set => Change(ref field, value); } = FillDirection.Circle;
    /// <summary>The visible part of a partly filled picture, from 0 to 1.</summary>
    [Authored] public float FilledShare { get; set => Change(ref field, Math.Clamp(value, 0, 1)); } = 1;
    /// <summary>Whether a partly filled picture begins at the opposite end.</summary>
    [Authored] public bool invert { get; set => Change(ref field, value); }
    [Authored] public SpriteCenter Middle { get; set => Change(ref field, value); } = SpriteCenter.Stretched;
    [Authored] public SpriteFlip Mirror { get; set => Change(ref field, value); }

    /// <summary>Whether the color is a gradient from the upper to the lower edge.</summary>
    [Authored] public bool applyGradient { get; set => Change(ref field, value); }
    [Authored] public Color gradientTop { get; set => Change(ref field, value); } = Color.White;
    [Authored] public Color gradientBottom { get; set => Change(ref field, value); } = new(0.7f, 0.7f, 0.7f);

    /// <summary>An effect such as grey or brighter colors.</summary>
    [Authored]
    public SpriteEffect effect
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            RemoveFromPanel();
        }
    }

    /// <summary>Whether the widget is shown as disabled.</summary>
    public bool disabled { get => ((int)effect & 1) != 0; set => effect = value ? SpriteEffect.Gray : SpriteEffect.None; }

    /// <summary>The size of one pixel of the picture, in units.</summary>
    public virtual float pixelSize => 1;

    /// <summary>Whether the picture's colors are already multiplied by their alpha.</summary>
    public virtual bool premultipliedAlpha => material is { } drawn && drawn.Shader.Name.Contains("Premultiplied", StringComparison.Ordinal);

    /// <summary>Whether there is a picture to show.</summary>
    public virtual bool isValid => mainTexture != null;

    /// <summary>The left, lower, right and upper edge of the picture as texture coordinates.</summary>
    protected abstract Vector4 PictureUv { get; }

    /// <summary>The width and height of the picture in pixels.</summary>
    protected abstract Vector2 PictureSize { get; }

    /// <summary>The texture coordinates after applying <see cref="Mirror"/>.</summary>
    public Vector4 TextureArea
    {
        get
        {
            var uv = PictureUv;
            if (Mirror is SpriteFlip.LeftRight or SpriteFlip.Both) (uv.X, uv.Z) = (uv.Z, uv.X);
            if (Mirror is SpriteFlip.UpDown or SpriteFlip.Both) (uv.Y, uv.W) = (uv.W, uv.Y);
            return uv;
        }
    }

    public override int minWidth => type == SpriteType.NineSlice ? Math.Max(LeastSize, Round((border.X + border.Z) * pixelSize)) : LeastSize;
    public override int minHeight => type == SpriteType.NineSlice ? Math.Max(LeastSize, Round((border.Y + border.W) * pixelSize)) : LeastSize;

    /// <summary>Sets the widget to the picture's own size, unless the picture can be stretched.</summary>
    public override void MakePixelPerfect()
    {
        base.MakePixelPerfect();
        if (!isValid || type is SpriteType.Repeated || type is SpriteType.NineSlice && border != Vector4.Zero) return;
        var size = PictureSize * pixelSize;
        SetDimensions(Even(size.X), Even(size.Y));

        // With an odd size, the center lies between two pixels and the picture would be blurred.
        static int Even(float side) => Round(side) is var whole && (whole & 1) == 1 ? whole + 1 : whole;
    }

    protected override void OnFill(List<Vector3> vertices, List<Vector2> uvs, List<Color32> colors)
    {
        if (!isValid) return;
        int first = vertices.Count;
        var shape = new PictureShape(drawingDimensions, TextureArea, vertices, uvs);
        switch (type)
        {
            case SpriteType.NineSlice when border != Vector4.Zero: shape.Slice(DrawnBorder * pixelSize, BorderUv, PictureSize * pixelSize, Middle); break;
            case SpriteType.Repeated: shape.Tile(PictureSize * pixelSize); break;
            case SpriteType.Partial: shape.Fill(FillShape, FilledShare, invert); break;
            default: shape.Stretch(); break;
        }
        AddColors(first, vertices, colors);
        RaisePostFill(first, vertices, uvs, colors);
    }

    /// <summary>Sets the colors of all vertices from an index on, to the widget's color or its gradient.</summary>
    protected void AddColors(int first, List<Vector3> vertices, List<Color32> colors)
    {
        Color32 plain = Drawn(color);
        if (!applyGradient)
        {
            while (colors.Count < vertices.Count) colors.Add(plain);
            return;
        }
        var region = drawingDimensions;
        Color top = color * gradientTop, bottom = color * gradientBottom;
        for (int i = first; i < vertices.Count; i++)
            colors.Add(Drawn(Color.Lerp(bottom, top, (vertices[i].Y - region.Y) / MathF.Max(region.W - region.Y, 1e-5f))));
    }

    /// <summary>The color for the vertices, including the opacity of all rectangles above.</summary>
    protected Color Drawn(Color of)
    {
        float seen = color.A > 0 ? of.A / color.A * ShownAlpha : 0;
        return premultipliedAlpha ? new Color(of.R * seen, of.G * seen, of.B * seen, seen) : of.WithAlpha(seen);
    }

    private Vector4 DrawnBorder
    {
        get
        {
            var edges = border;
            if (Mirror is SpriteFlip.LeftRight or SpriteFlip.Both) (edges.X, edges.Z) = (edges.Z, edges.X);
            if (Mirror is SpriteFlip.UpDown or SpriteFlip.Both) (edges.Y, edges.W) = (edges.W, edges.Y);
            return edges;
        }
    }

    /// <summary>The borders as shares of the picture.</summary>
    private Vector4 BorderUv
    {
        get
        {
            var size = Vector2.Max(PictureSize, Vector2.One);
            return DrawnBorder / new Vector4(size, size.X, size.Y);
        }
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkAsChanged();
    }
}
