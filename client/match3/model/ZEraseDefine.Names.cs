/*
 * Holds the fixed strings by which code and data refer to the same booster, combination, effect or
 * sorting layer. They are compile-time constants, which lets BoosterToElement use the booster
 * names as switch patterns; an id that matches none of its cases, null included, becomes
 * ZElementName.NULL. Matching is case-sensitive, so "Bomb" and "bomb" below are different names.
 */
namespace Cinderhold;

// The names that tables, levels and scripts use for boosters, swap combinations, effects and sorting layers.
public static partial class ZEraseDefine
{
    public const string BOOSTER_PRE_DOUBLE_BOMB = "pre_double_bomb";
    public const string BOOSTER_PRE_LINE_ERASE = "pre_line_erase";
    public const string BOOSTER_PRE_COLOR_ERASE = "pre_color_erase";
    public const string BOOSTER_PRE_AIRPLANE = "pre_airplane";
    /// <summary>
    /// BoosterToElement has no case for the six "in_" names, so they yield ZElementName.NULL and
    /// not a piece to place.
    /// </summary>
    public const string BOOSTER_IN_ONE_ERASE = "in_one_erase";
    public const string BOOSTER_IN_LINE_ERASE_H = "in_line_erase_h";
    public const string BOOSTER_IN_LINE_ERASE_V = "in_line_erase_v";
    public const string BOOSTER_IN_LINE_ERASE = "in_line_erase";
    public const string BOOSTER_IN_BOMB_SET = "in_bomb_set";
    public const string BOOSTER_IN_SHUFFLE = "in_shuffle";
    /// <summary>
    /// The direction is drawn when BoosterToElement runs, so two calls can differ. A draw of 0
    /// gives LINE_H here but LINE_V for "pre_line_erase".
    /// </summary>
    public const string BOOSTER_AFTER_LINE_R = "line_r";
    public const string BOOSTER_AFTER_LINE_V = "line_v";
    public const string BOOSTER_AFTER_LINE_H = "line_h";
    public const string BOOSTER_AFTER_BOMB = "bomb";
    public const string BOOSTER_AFTER_COLOR_ERASE = "color_erase";
    public const string BOOSTER_AFTER_SQUARE_ERASE = "square_erase";

    /// <summary>
    /// Differs from MSG_DEFAULT only in its capital, so the two cannot replace each other.
    /// </summary>
    public const string Default = "Default";
    public const string LineH = "LineH";
    public const string LineV = "LineV";
    public const string Bomb = "Bomb";
    public const string EraseColor = "EraseColor";
    public const string LineCross = "LineCross";
    public const string LineBomb = "LineBomb";
    public const string LineColor = "LineColor";
    public const string SuperBomb = "SuperBomb";
    public const string BombColor = "BombColor";
    public const string FullScreen = "FullScreen";
    public const string SquareBase = "SquareBase";
    public const string SquareNormal = "SquareNormal";
    public const string SquareLineH = "SquareLineH";
    public const string SquareLineV = "SquareLineV";
    public const string SquareBomb = "SquareBomb";
    public const string SquareColor = "SquareColor";
    public const string SuperSquare = "SuperSquare";
    public const string MedicalKit = "medicalkit";

    /// <summary>
    /// GetRocketFxByColor returns this name for a negative color such as -1, and fx_dj_dingshi for
    /// 0 and above; it does not return the "_b" name.
    /// </summary>
    public const string fx_dj_daodan = "fx_dj_daodan";
    public const string fx_dj_daodan_b = "fx_dj_daodan_b";
    public const string fx_dj_dingshi = "fx_dj_dingshi";

    public const string ORDER_LAYER_GROUND = "Ground";
    public const string ORDER_LAYER_ELEMENT = "Element";
    public const string ORDER_LAYER_EFFECT = "Effect";
    public const string ORDER_LAYER_GAME_UI = "GameUI";
    public const string ORDER_LAYER_UPON_GAME_UI = "UponGameUI";
    /// <summary>
    /// M3_Layer passes its own "UI" literal to Layers.Number, so changing this value leaves that
    /// layer as it is.
    /// </summary>
    public const string ORDER_LAYER_UI = "UI";
}
