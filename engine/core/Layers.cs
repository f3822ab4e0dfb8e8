/*
 * Keeps one table from layer number to name, filled before its first use, and builds camera masks
 * by looking each given name up in it, ignoring case.
 */
using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>The layers of scene objects, by number and name. A camera's mask selects the layers that it draws.</summary>
public static class Layers
{
    public const int
        DEFAULT = 0, IGNORE_RAYCAST = 2, TERRAIN = 8, UI = 9, FORCEGROUND = 10, GUIDE_TOP_UI = 11, UI3DMODEL = 12, CITY_WALL = 13, DROPS = 14,
        GUIDE_BATTLE = 15, CITY_FOG = 20, GUIDE = 22, DONT_SHOW = 31;

    /// <summary>
    /// One slot for each bit of an int mask; a null slot is a layer without a name.
    /// </summary>
    private static readonly string?[] _names = new string?[32];

    static Layers()
    {
        foreach (var (number, name) in new (int, string)[]
        {
            (DEFAULT, "Default"), (IGNORE_RAYCAST, "IgnoreRaycast"), (TERRAIN, "Terrain"), (UI, "UI"), (FORCEGROUND, "ForceGround"),
            (GUIDE_TOP_UI, "GuideTopUI"), (UI3DMODEL, "UI3DModel"), (CITY_WALL, "CityWall"), (DROPS, "Drops"), (GUIDE_BATTLE, "GuideBattle"),
            (16, "NeedShadow"), (17, "UISide"), (CITY_FOG, "CityFog"), (GUIDE, "Guide"), (DONT_SHOW, "DontShow"),
        }) _names[number] = name;
    }

    /// <summary>Returns -1 when there is no layer of this name.</summary>
    public static int Number(string name) => Array.FindIndex(_names, n => string.Equals(n, name, StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// An unnamed layer gives an empty string, but a number outside 0 to 31 throws.
    /// </summary>
    public static string Name(int number) => _names[number] ?? "";

    /// <summary>
    /// Names without a layer add no bit. Mask("Terrain", "UI") gives 256 | 512 = 768. Layer 31 sets
    /// the sign bit, so compare a masked result with != 0, not &gt; 0.
    /// </summary>
    public static int Mask(params ReadOnlySpan<string> names)
    {
        int mask = 0;
        foreach (var name in names)
            if (Number(name) is >= 0 and var number) mask |= 1 << number;
        return mask;
    }
}
