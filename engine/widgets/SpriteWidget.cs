/*
 * Finds a sprite by name in an atlas and supplies its size, UVs and border to the base class
 * through overrides, while material, texture and pixel size come from the atlas itself.
 * GetAtlasSprite keeps the result of its lookup. Setting another atlas or name discards it through
 * SpriteChanged, and the next access searches again.
 */
using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Shows a sprite of an atlas.</summary>
public class SpriteWidget : PictureWidget
{
    private AtlasSprite? _sprite;
    /// <summary>
    /// Kept apart from the sprite because null is also a result: a name the atlas lacks is not
    /// searched for on every access.
    /// </summary>
    private bool _isLookedUp;

    [Authored]
    public WidgetAtlas? atlas
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            SpriteChanged();
            // Another atlas can bring another material and texture, so the draw calls must be
            // rebuilt; a new name only needs new vertices.
            RemoveFromPanel();
        }
    }

    [Authored]
    public string spriteName
    {
        get;
        set
        {
            value ??= "";
            if (field == value) return;
            field = value;
            SpriteChanged();
        }
    } = "";

    public override bool isValid => GetAtlasSprite() != null;
    public override float pixelSize => atlas == null ? 1 : atlas.pixelSize;
    public override bool premultipliedAlpha => atlas != null && atlas.premultipliedAlpha;

    public override Vector4 border { get => GetAtlasSprite()?.border ?? Vector4.Zero; set { } }

    /// <summary>The atlas's material, with the effect from <see cref="PictureWidget.effect"/>.</summary>
    public override Material? material
    {
        get => atlas == null ? null : WidgetMaterials.For(atlas.SharedMaterial, effect);
        set => base.material = value;
    }

    public override Texture? mainTexture => atlas == null ? null : atlas.texture;

    /// <summary>The sprite that is shown; null when the atlas has none of this name.</summary>
    public AtlasSprite? GetAtlasSprite()
    {
        if (!_isLookedUp && atlas != null)
        {
            _isLookedUp = true;
            _sprite = atlas.GetSprite(spriteName);
        }
        return atlas == null ? null : _sprite;
    }

    protected override Vector4 PictureUv
    {
        get
        {
            if (GetAtlasSprite() is not { } sprite || mainTexture is not { } texture) return new(0, 0, 1, 1);
            return sprite.UvIn(texture);
        }
    }

    protected override Vector2 PictureSize => GetAtlasSprite() is { } sprite ? new(sprite.width, sprite.height) : Vector2.One;

    private void SpriteChanged()
    {
        // Both fields are reset before MarkAsChanged, which is virtual, so an override that asks
        // for the sprite gets the new one.
        _isLookedUp = false;
        _sprite = null;
        MarkAsChanged();
    }
}
