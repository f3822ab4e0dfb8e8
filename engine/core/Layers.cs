using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>The layers of scene objects by number and name. A camera sees those whose bits its mask has.</summary>
public static class Layers
{
    private static readonly string?[] _names = new string?[32];

    static Layers()
    {
        foreach (var (number, name) in new (int, string)[]
        {
            (0, "Default"), (2, "IgnoreRaycast"), (8, "Terrain"), (9, "UI"), (10, "ForceGround"), (11, "GuideTopUI"), (12, "UI3DModel"),
            (13, "CityWall"), (14, "Drops"), (15, "GuideBattle"), (16, "NeedShadow"), (17, "UISide"), (20, "CityFog"), (22, "Guide"), (31, "DontShow"),
        }) _names[number] = name;
    }

    /// <summary>-1 when no layer bears the name.</summary>
    public static int Number(string name) => Array.FindIndex(_names, n => string.Equals(n, name, StringComparison.OrdinalIgnoreCase));

    public static string Name(int number) => _names[number] ?? "";

    public static int Mask(params ReadOnlySpan<string> names)
    {
        int mask = 0;
        foreach (var name in names)
            if (Number(name) is >= 0 and var number) mask |= 1 << number;
        return mask;
    }
}
