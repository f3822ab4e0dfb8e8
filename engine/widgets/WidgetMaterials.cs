using System.Runtime.CompilerServices;

namespace Cinderhold.Engine;

/// <summary>The shared materials of widgets, one for each effect.</summary>
internal static class WidgetMaterials
{
    private static readonly ConditionalWeakTable<Material, Material?[]> _looks = [];
    private static readonly ConditionalWeakTable<Material, Material> _erasers = [];
    private static Material? _default;

    public static Material Default => _default ??= new Material("Engine/Widget");

    /// <summary>Returns the material, or a copy that draws with an effect.</summary>
    public static Material For(Material plain, SpriteEffect effect)
    {
        if (effect == SpriteEffect.None) return plain;
        var looks = _looks.GetValue(plain, static _ => new Material?[3]);
        if (looks[(int)effect] is { IsDestroyed: false } known) return known;
        var look = new Material(plain);
        look.EnableKeyword(effect == SpriteEffect.Gray ? "GRAY" : "HIGHLIGHT");
        return looks[(int)effect] = look;
    }

    /// <summary>Returns the material that removes the marks of a mask, so that later widgets are visible everywhere.</summary>
    public static Material Eraser(Material mask) => _erasers.GetValue(mask, static of =>
    {
        var eraser = new Material(of);
        eraser.SetFloat("_StencilOp", 1);
        return eraser;
    });
}
