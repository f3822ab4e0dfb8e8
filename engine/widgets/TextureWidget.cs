using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Shows a single texture, such as a background, a head, or a camera's picture. Each needs a draw call of its own.</summary>
public class TextureWidget : PictureWidget
{
    private Texture? _texture;
    private Material? _material;
    private Vector4 _border;

    /// <summary>The texture, or else the one that was set on the material. Without either, nothing is drawn.</summary>
    [Authored]
    public override Texture? mainTexture
    {
        get => _texture != null ? _texture : _material == null ? null : _material.Values.GetTexture(ShaderProperty.MainTexture);
        set
        {
            if (ReferenceEquals(_texture, value)) return;
            _texture = value;
            RemoveFromPanel();
        }
    }

    /// <summary>The material; without one, the default material of widgets.</summary>
    [Authored]
    public override Material? material
    {
        get => WidgetMaterials.For(_material == null ? WidgetMaterials.Default : _material!, effect);
        set
        {
            if (ReferenceEquals(_material, value)) return;
            _material = value;
            RemoveFromPanel();
        }
    }

    /// <summary>A texture with separate alpha. Its material replaces the widget's own.</summary>
    public ETC1TextureInfo? etc1Info
    {
        get;
        set
        {
            field = value;
            material = value == null ? null : value.etcMat;
        }
    }

    public void SetEtc1AsNull() => etc1Info = null;

    /// <summary>The part of the texture that is shown, as shares of its size.</summary>
    [Authored]
    public Rect ShownPart
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            MarkAsChanged();
        }
    } = new(0, 0, 1, 1);

    /// <summary>The borders in pixels, for <see cref="SpriteType.NineSlice"/>.</summary>
    [Authored]
    public override Vector4 border
    {
        get => _border;
        set
        {
            _border = value;
            MarkAsChanged();
        }
    }

    protected override Vector4 PictureUv => new(ShownPart.XMin, ShownPart.YMin, ShownPart.XMax, ShownPart.YMax);

    protected override Vector2 PictureSize => mainTexture is { } shown ? new Vector2(shown.Width, shown.Height) * ShownPart.Size : Vector2.One;
}
