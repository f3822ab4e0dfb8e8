using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Sprites that share a texture, by name. Case makes no difference.</summary>
public sealed class SpriteAtlas : EngineObject
{
    private readonly Dictionary<string, Sprite> _sprites = new(StringComparer.OrdinalIgnoreCase);

    public SpriteAtlas(IEnumerable<Sprite> sprites)
    {
        foreach (var sprite in sprites) _sprites[sprite.Name] = sprite;
    }

    /// <summary>
    /// Raised when a sprite is needed whose atlas is not loaded: its name, and whom to hand the atlas, or null, within
    /// the call.
    /// </summary>
    public static event Action<string, Action<SpriteAtlas?>>? Requested;

    public IReadOnlyCollection<Sprite> Sprites => _sprites.Values;
    public int Count => _sprites.Count;

    /// <summary>What an atlas that could not be read gives for every name.</summary>
    internal Sprite? StandIn { get; init; }

    /// <summary>Null when it has none of this name.</summary>
    public Sprite? GetSprite(string name) => _sprites.GetValueOrDefault(name) ?? StandIn;

    /// <summary>Asks whoever listens for an atlas by name.</summary>
    public static SpriteAtlas? Request(string name)
    {
        SpriteAtlas? given = null;
        Requested?.Invoke(name, atlas => given = atlas);
        return given;
    }
}
