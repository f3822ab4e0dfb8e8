using System;

namespace Cinderhold.Engine;

/// <summary>The layers that the painter draws one after another, the first one first.</summary>
public static class SortingLayers
{
    private static readonly string[] _names = ["Default", "Ground", "Element", "Effect", "GameUI", "UponGameUI", "UI"];

    /// <summary>The place of a layer in the order; an unknown name counts as Default.</summary>
    public static int Order(string name) => Math.Max(0, Array.IndexOf(_names, name));

    public static bool Has(string name) => Array.IndexOf(_names, name) >= 0;

    public static string Name(int order) => _names[order];
}
