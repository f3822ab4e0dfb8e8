using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

public static class UIConst
{
    public static Vector3 UI_LAYER_INVISIBLE_POSITION = new(0, 8000, 5100);
    public static Vector3 UI_LAYER_VISIBLE_POSITION = new(0, 0, 5100);
    public static Vector3 INVISIBLE_POSITION = new(8000, 8000, 0);
    public static Vector3 VISIBLE_POSITION = Vector3.Zero;
    public static Color SELF_COLOR = new Color32(2, 255, 159, 255);
    public static Color FRIEND_COLOR = new Color32(2, 173, 255, 255);
    public static Color ENEMY_COLOR = new Color32(255, 22, 96, 255);
}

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

    public static Color GRAY_1 = new(0.8f, 0.8f, 0.8f);
    public static Color C_FF6600 = Color.FromHex(0xFF6600);
    public static Color C_66FF00 = Color.FromHex(0x66FF00);
}

public static class DropDownListEventNames
{
    public const string COUNTRY_ITEM_CLICK = "CountryItemClick";
    public const string DAY_ITEM_CLICK = "DayItemClick";
    public const string MONTH_ITEM_CLICK = "MonthItemClick";
    public const string YEAR_ITEM_CLICK = "YearItemClick";
}
