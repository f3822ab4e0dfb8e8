using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Sprites that share a texture, by name, ignoring case.</summary>
public sealed class SpriteAtlas : EngineObject
{
    private readonly Dictionary<string, Sprite> _sprites = new(StringComparer.OrdinalIgnoreCase);

    public SpriteAtlas(IEnumerable<Sprite> sprites)
    {
        foreach (var sprite in sprites) _sprites[sprite.Name] = sprite;
    }

    /// <summary>
    /// Raised when a sprite of an atlas is needed that is not loaded. The handler gets the atlas's name and a function that takes
    /// the atlas, or null, which it calls before it returns.
    /// </summary>
    public static event Action<string, Action<SpriteAtlas?>>? Requested;

    public IReadOnlyCollection<Sprite> Sprites => _sprites.Values;
    public int Count => _sprites.Count;

    /// <summary>The sprite that an unreadable atlas returns for every name.</summary>
    internal Sprite? StandIn { get; init; }

    /// <summary>Returns null when the atlas has no sprite of this name.</summary>
    public Sprite? GetSprite(string name) => _sprites.GetValueOrDefault(name) ?? StandIn;

    /// <summary>Requests an atlas by name from the handlers of <see cref="Requested"/>.</summary>
    public static SpriteAtlas? Request(string name)
    {
        SpriteAtlas? given = null;
        Requested?.Invoke(name, atlas => given = atlas);
        return given;
    }
}
