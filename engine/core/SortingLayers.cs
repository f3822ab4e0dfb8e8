using System;

namespace Cinderhold.Engine;

/// <summary>The sorting layers, in the order in which they are drawn.</summary>
public static class SortingLayers
{
    private static readonly string[] _names = ["Default", "Ground", "Element", "Effect", "GameUI", "UponGameUI", "UI"];

    /// <summary>The position of a layer in the drawing order; an unknown name counts as Default.</summary>
    public static int Order(string name) => Math.Max(0, Array.IndexOf(_names, name));

    public static bool Has(string name) => Array.IndexOf(_names, name) >= 0;

    public static string Name(int order) => _names[order];
}
