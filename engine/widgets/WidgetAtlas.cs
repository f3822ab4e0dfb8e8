using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>An atlas of sprites for widgets. It is a component, so that templates can contain it and refer to it.</summary>
public sealed class WidgetAtlas : Component
{
    private readonly List<AtlasSprite> _list = [];
    private readonly Dictionary<string, AtlasSprite> _byName = new(StringComparer.OrdinalIgnoreCase);
    private SpriteAtlas? _listed;

    /// <summary>The atlas that contains the sprites.</summary>
    [Authored] public SpriteAtlas? sprites { get; set; }

    /// <summary>The material of the sprites; without one, the default material of widgets.</summary>
    [Authored] public Material SharedMaterial { get => field == null ? WidgetMaterials.Default : field; set; } = null!;

    /// <summary>The size of one pixel in units of the interface. Pictures can have a higher resolution than the design.</summary>
    public float pixelSize
    {
        get
        {
            List();
            return field;
        }
        private set;
    } = 1;

    public Texture? texture
    {
        get
        {
            List();
            return field;
        }
        private set;
    }

    public bool premultipliedAlpha => SharedMaterial.Shader.Name.Contains("Premultiplied", StringComparison.Ordinal);

    public IReadOnlyList<AtlasSprite> AllSprites
    {
        get
        {
            List();
            return _list;
        }
    }

    /// <summary>Finds a sprite by name, ignoring case; null when there is none.</summary>
    public AtlasSprite? GetSprite(string? name)
    {
        List();
        return string.IsNullOrEmpty(name) ? null : _byName.GetValueOrDefault(name) ?? (sprites != null && sprites.StandIn is not null ? _list[0] : null);
    }

    private void List()
    {
        if (ReferenceEquals(_listed, sprites)) return;
        _listed = sprites;
        _list.Clear();
        _byName.Clear();
        texture = null;
        if (sprites == null) return;
        foreach (var sprite in sprites.Sprites)
        {
            (texture, pixelSize) = (sprite.Texture, 100 / sprite.PixelsPerUnit);
            var rect = sprite.Rect;
            var listed = new AtlasSprite(sprite.Name, (int)rect.X, (int)(sprite.Texture.Height - rect.YMax), (int)rect.Width, (int)rect.Height, sprite.Border);
            _list.Add(listed);
            _byName[listed.name] = listed;
        }
    }
}
