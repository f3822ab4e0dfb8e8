/*
 * Builds two maps together at the first lookup, one from name to sprite and one from name to
 * material. Later changes to groups have no effect on them.
 */
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Finds sprites and their materials by name. Each group of sprites shares a material.</summary>
public class EngineSpritePack : Component
{
    [Authored]
    public class EngineSpriteGroup
    {
        public Material? mat;
        public Sprite?[] sprites = [];
    }

    public EngineSpriteGroup[] groups = [];

    private Dictionary<string, Sprite>? _spriteMap;
    private readonly Dictionary<string, Material> _matMap = [];

    public Sprite? GetSprite(string? spriteName) => string.IsNullOrEmpty(spriteName) ? null : Sprites.GetValueOrDefault(spriteName);

    /// <summary>
    /// Reading Sprites.Count also builds the maps; without it, _matMap would be empty if a material
    /// were asked for before any sprite.
    /// </summary>
    public Material? GetSpriteMat(string? spriteName) =>
        string.IsNullOrEmpty(spriteName) || Sprites.Count == 0 ? null : _matMap.GetValueOrDefault(spriteName);

    private Dictionary<string, Sprite> Sprites
    {
        get
        {
            if (_spriteMap != null) return _spriteMap;
            _spriteMap = [];
            // The first sprite of a name wins, and only its group supplies the material. If that
            // group has none, the sprite is found but its material is null.
            foreach (var group in groups)
                foreach (var sprite in group.sprites)
                    if (sprite != null && _spriteMap.TryAdd(sprite.Name, sprite) && group.mat != null) _matMap[sprite.Name] = group.mat;
            return _spriteMap;
        }
    }
}
