/*
 * Holds a shared instance, created on first access, whose dictionary is filled by its users; after
 * a reset, the next access starts empty.
 */
using System.Collections.Generic;

namespace ZAD.Framework.Map;

/// <summary>Provides the map's sprite pools by name.</summary>
public class MapSpriteManager
{
    private static MapSpriteManager? _instance;

    public readonly Dictionary<string, MapSpritePool> _pools = [];

    public static MapSpriteManager instance => _instance ??= new MapSpriteManager();

    public static void ResetStatic() => _instance = null;
}
