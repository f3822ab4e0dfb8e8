/*
 * Defines fixed colors and the CreateColor overloads that build them. Three arguments are bytes
 * for red, green and blue, while a single number packs them as 0xRRGGBB and is split before it
 * takes the same path. Both divide each byte by 255 and use full opacity unless another is given.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The colors of the interface by name.</summary>
public static class ColorUtil
{
    public static readonly Color WHITE = CreateColor(255, 255, 255);
    public static readonly Color BLACK = CreateColor(0, 0, 0);
    public static readonly Color RED = CreateColor(255, 0, 0);
    /// <summary>
    /// The packed number splits into 102, 255 and 153, which become 0.4, 1 and 0.6.
    /// </summary>
    public static readonly Color GREEN = CreateColor(0x66FF99);
    public static readonly Color PURPLE = CreateColor(0xFF66FF);
    public static readonly Color BLUE = CreateColor(0x66CCFF);
    public static readonly Color GOLD = CreateColor(0xFF9900);
    /// <summary>
    /// The ITEM colors are much darker than the plain ones of the same name and cannot replace
    /// them. This one is a brownish gray, not white.
    /// </summary>
    public static readonly Color ITEM_WHITE = CreateColor(103, 92, 85);
    public static readonly Color ITEM_GREEN = CreateColor(39, 80, 48);
    public static readonly Color ITEM_BLUE = CreateColor(52, 81, 121);
    public static readonly Color ITEM_PURPLE = CreateColor(96, 54, 86);
    public static readonly Color ITEM_GOLD = CreateColor(136, 77, 0);
    /// <summary>
    /// The last FF of the name matches the default opacity of 1. It is not part of the number,
    /// because CreateColor reads only the lowest 24 bits.
    /// </summary>
    public static readonly Color Color_BDB285FF = CreateColor(0xBDB285);
    public static readonly Color Color_66FF00FF = CreateColor(0x66FF00);
    public static readonly Color KINGDDOW_PEACE = CreateColor(0x4CE044);
    public static readonly Color KINGDDOW_FIGHT = CreateColor(0xDC4040);
    public static readonly Color KINGDDOW_FRIEND = CreateColor(0x0D91F0);
    public static readonly Color TextOnYellowBtnColor = CreateColor(0xA26816);
    public static readonly Color TextOnBlueBtnColor = CreateColor(0x1A75B7);
    public static readonly Color TextOnGreenBtnColor = CreateColor(0x1D610C);
    public static readonly Color TextOnGrayBtnColor = CreateColor(0x5A5A5A);
    public static readonly Color EasyYellow = CreateColor(0xFFD426);
    public static readonly Color EasyOrange = CreateColor(0xFF8F2B);
    public static readonly Color UrgencyRed = CreateColor(0xFF2C2C);
    public static readonly Color OffWhite = CreateColor(0xE7DDBF);
    /// <summary>
    /// The fourth argument is the opacity, so this black is fully transparent, unlike BLACK.
    /// </summary>
    public static readonly Color PureTransBlack = CreateColor(0, 0, 0, 0);
    public static readonly Color Color_F5EFCC = CreateColor(0xF5EFCC);
    public static readonly Color Color_A1CAEC = CreateColor(0xA1CAEC);
    /// <summary>
    /// Equal to RED, but a separate field, so changing one leaves the other as it is.
    /// </summary>
    public static readonly Color PropertyNumberRed = CreateColor(255, 0, 0);
    /// <summary>
    /// A yellowish green, which differs from GREEN.
    /// </summary>
    public static readonly Color PropertyNumberGreen = CreateColor(173, 255, 49);

    /// <summary>Creates a color from three bytes and an opacity from 0 to 1.</summary>
    public static Color CreateColor(int red, int green, int blue, float alpha = 1) =>
        new(red / 255f, green / 255f, blue / 255f, alpha);

    /// <summary>Creates a color from 0xRRGGBB.</summary>
    public static Color CreateColor(int rgb, float alpha = 1) =>
        CreateColor(rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255, alpha);

    /// <summary>Creates a color from "#RRGGBB" or a name; white when the text is neither.</summary>
    public static Color CreateColor(string text) => HtmlColor.TryParse(text, out var color) ? color : Color.White;
}
