/*
 * Gathers string constants and colours that other code shares by name instead of repeating the
 * literals.
 */
using Cinderhold.Engine;

namespace Cinderhold;

public static class CommonConst
{
    public const string CORRECT_SPRITE_NAME = "Ui_common_frame_XQB_052";
    public const string WRONG_SPRITE_NAME = "Ui_games_frame_XQB_003";
    public const string BUY_ITEM = "BuyItem";
    public const string USE_ITEM = "UseItem";
    public const string ITEM_DESC_BUBBLE = "ItemDescBubble";
    public const string COORDINATE_CLICK = "CoordinateClick";
    public const string SHARE_BUTTON_CLICK = "ShareButtonClick";
    public const string REPOSITION_HOST_TABLE = "RepositionHostTable";
    public const string TABLE_EXPAND_CHANGE = "TableExpandChange";
    public const string SetCanClickInMap = "SetCanClickInMap";

    /// <summary>
    /// The colours are static fields that can be assigned, so a change at run time reaches every
    /// later reader. The strings are constants, which the compiler copies into the code that uses
    /// them.
    /// </summary>
    public static Color GRAY_1 = new(0.8f, 0.8f, 0.8f);
    public static Color C_FF6600 = Color.FromHex(0xFF6600);
    public static Color C_66FF00 = Color.FromHex(0x66FF00);
}
