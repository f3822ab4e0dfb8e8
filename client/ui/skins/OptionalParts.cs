using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Finds and changes parts of a template that may be missing.</summary>
internal static class OptionalParts
{
    /// <summary>Returns a part from the object's skin, or null if it is missing or has another type.</summary>
    public static T? Part<T>(this SceneObject view, string name, int hint) where T : EngineObject =>
        view.GetComponent<ScriptViewSkin>()?.GetSingleProperty(name, hint) as T;

    public static void Show(this Label? label, string? text)
    {
        if (label != null) label.text = text ?? "";
    }

    public static void Show(this Label? label, int number) => label.Show(number.ToString(CultureInfo.InvariantCulture));

    public static void Show(this SpriteWidget? sprite, string? spriteName)
    {
        if (sprite != null) sprite.spriteName = spriteName ?? "";
    }

    public static void SetActive(this Component? part, bool active)
    {
        if (part != null) part.SceneObject.SetActive(active);
    }

    public static void LayOut(this Table? table)
    {
        if (table != null) table.Reposition();
    }

    /// <summary>Sets the only click handler of a part; null removes it.</summary>
    public static void SetClick(this SceneObject? button, EventListener.VoidCall? handler)
    {
        if (button != null) EventListener.Get(button).onClick = handler;
    }

    public static bool HasOutline(this Label label) => label.effectStyle is LabelEffect.Outline or LabelEffect.FullOutline;
}
