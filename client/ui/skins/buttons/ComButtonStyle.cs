/*
 * Maps a button color to a background sprite, a text color and a text effect color, and applies
 * them to the parts it is given. Both setters take their values from LookOf and do nothing if the
 * part is null.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The four colors of the common buttons.</summary>
public class ComButtonStyle
{
    public void SetBgColor(ComButtonColor color, SpriteWidget? sprite)
    {
        if (LookOf(color) is { } look) sprite.Show(look.spriteName);
    }

    public void SetTextColor(ComButtonColor color, Label? label)
    {
        if (label != null && LookOf(color) is { } look) (label.color, label.effectColor) = (look.textColor, look.textEffectColor);
    }

    /// <summary>
    /// A value outside the four colors gives null, and the part then keeps its look. Red, for
    /// example, gives text of 255, 192, 178 with an effect of 116, 35, 34.
    /// </summary>
    private static ArtStandardUtil.ButtonLayoutSetting? LookOf(ComButtonColor color) => color switch
    {
        ComButtonColor.Brown => new("Ui_common_button_XQB_002", ColorUtil.CreateColor(236, 208, 166), ColorUtil.CreateColor(114, 67, 38)),
        ComButtonColor.Green => new("Ui_common_button_XQB_005", ColorUtil.CreateColor(213, 222, 154), ColorUtil.CreateColor(49, 72, 1)),
        ComButtonColor.Red => new("Ui_common_button_XQB_003", ColorUtil.CreateColor(255, 192, 178), ColorUtil.CreateColor(116, 35, 34)),
        ComButtonColor.Yellow => new("Ui_common_button_XQB_004", ColorUtil.CreateColor(255, 240, 113), ColorUtil.CreateColor(147, 85, 3)),
        _ => null,
    };
}
