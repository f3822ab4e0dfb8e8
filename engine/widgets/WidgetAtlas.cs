using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>The sprites that widgets show by name: a component, so that templates can carry and refer to one.</summary>
public sealed class WidgetAtlas : Component
{
    private readonly List<AtlasSprite> _list = [];
    private readonly Dictionary<string, AtlasSprite> _byName = new(StringComparer.OrdinalIgnoreCase);
    private SpriteAtlas? _listed;

    /// <summary>Where its sprites come from.</summary>
    [Authored] public SpriteAtlas? sprites { get; set; }

    /// <summary>How they are drawn; without one, as widgets usually are.</summary>
    [Authored] public Material SharedMaterial { get => field == null ? WidgetMaterials.Default : field; set; } = null!;

    /// <summary>How many units of the interface a pixel takes: pictures may be finer than the design.</summary>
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

    /// <summary>By name, upper and lower case alike; null when it has none.</summary>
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
