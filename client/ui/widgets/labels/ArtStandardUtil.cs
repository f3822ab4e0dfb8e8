/*
 * Gives tab captions one font size and shadow through Format, which both public methods share.
 * Only FormatToggleLabelSprite also sets what depends on the selection: the text colour and the
 * background sprite.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The standard look of tabs and of their captions.</summary>
public static class ArtStandardUtil
{
    public record struct ButtonLayoutSetting(string spriteName, Color textColor, Color textEffectColor);

    public static readonly Color toggleSelectColor = ColorUtil.CreateColor(0x64441B), toggleUnselectColor = ColorUtil.CreateColor(0x432B0D);
    /// <summary>
    /// The f makes this a float division, about 0.31; with integers it would be 0.
    /// </summary>
    public static readonly Color toggleEffectColor = ColorUtil.CreateColor(0xFFFFFF, 80 / 255f);

    public static void FormatToggleLabelSprite(Label? label, SpriteWidget? bgSprite, bool select)
    {
        Format(label);
        if (label != null) label.color = select ? toggleSelectColor : toggleUnselectColor;
        bgSprite.Show(select ? "tab_selected" : "tab_normal");
    }

    /// <summary>
    /// The text colour stays as it was, since Format sets only the size and the shadow.
    /// </summary>
    public static void FormatTabComponent(TabComponent? tab)
    {
        if (tab != null) Format(tab.label);
    }

    private static void Format(Label? label)
    {
        if (label != null)
        {
            label.fontSize = 36;
            label.effectStyle = LabelEffect.Shadow;
            label.effectColor = toggleEffectColor;
        }
    }
}
