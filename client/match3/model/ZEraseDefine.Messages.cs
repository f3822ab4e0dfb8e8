/*
 * Gives callers the strings that select how an element reacts to an erase message. A key goes to
 * ZEraseCell.MsgTarget, which asks ZMsgUtil.MsgHandleType about each active element from the top
 * layer down: DEAL picks that element, IGNORE ends the search with null, and another answer passes
 * the key to the next layer. When no layer settles it, the cell's empty placeholder is asked last.
 * The text is what gets looked up, so a changed value must change in the message table too.
 */
namespace Cinderhold;

// The keys of erase messages, which are also the columns of the message table.
public static partial class ZEraseDefine
{
    public const string MSG_DEFAULT = "default";
    public const string MSG_EMPTY = "empty";
    /// <summary>
    /// Matches can get their key from MsgFromPattern, which lower-cases the name of a PatternName
    /// member instead of reading a constant here. A key meant to equal such a result must therefore
    /// be lower-case.
    /// </summary>
    public const string MSG_THREE = "three";
    public const string MSG_DOUBLE_TAP = "double_tap";
    public const string MSG_SWAP = "swap";
    public const string MSG_OBJECT_LEVEL_ERASE = "object_level_erase";
    public const string MSG_OTHER_LEVEL_NOTIFY = "other_level_notify";
    public const string MSG_LINE_ERASE = "line_erase";
    public const string MSG_BOMB_ERASE = "bomb_erase";
    public const string MSG_SAME_COLOR_ERASE = "same_color_erase";
    /// <summary>
    /// The spelling changes from snake case to the identifier's own capitals here, and both styles
    /// occur below, so copy a value exactly instead of deriving it from its neighbors.
    /// </summary>
    public const string ColorEraseDelay = "ColorEraseDelay";
    public const string MSG_SQUARE_ERASE = "square_erase";
    public const string MSG_NEIGHBOR_NOTIFY = "neighbor_notify";
    public const string MSG_CREATE_JAM = "create_jam";
    public const string MSG_SPADE_TAP = "spade_tap";
    public const string MSG_BOOMSET_TAP = "boomset_tap";
    public const string MSG_SPADE_ITEM_NORMAL = "spade_item_normal";
    public const string MSG_BONUS_TIME = "bonus_time";
    public const string MSG_TRIGGER = "trigger";
    public const string MSG_SQUARE_LINE_H = "square_line_h";
    public const string MSG_SQUARE_LINE_V = "square_line_v";
    public const string MSG_SQUARE_BOMB = "square_bomb";
    public const string MSG_MAGIC_TURN_LINE = "magic_turn_line";
    public const string MSG_MAGIC_TURN_BOMB = "magic_turn_bomb";
    public const string MSG_MAGIC_TURN_SQUARE = "magic_turn_square";
    public const string MSG_ROCKET_ERASE = "rocket_erase";
    public const string MSG_CREATE_SPREAD_SAND = "create_spread_sand";
    public const string MSG_CREATE_GARDEN_SAND = "create_garden_sand";
    /// <summary>
    /// The value splits "flower_pot" although the identifier does not.
    /// </summary>
    public const string MSG_CREATE_FLOWERPOT_SAND = "create_flower_pot_sand";
    public const string KeyHolderGroup = "KeyHolderGroup";
    public const string CurtainBrokenErase = "CurtainBrokenErase";
    public const string EarthErase = "EarthErase";
    public const string AbsoluteErase = "AbsoluteErase";
    public const string RocketBigErase = "RocketBigErase";
    public const string UnlockMatch = "UnlockMatch";
    public const string MSG_STOP_ALL_DROP = "StopAllDrop";
    /// <summary>
    /// Unlike the other MSG_ constants, the two birdsnest keys keep the "msg_" prefix in their
    /// text.
    /// </summary>
    public const string MSG_BIRDSNEST_CREATE_ELEMENT = "msg_birdsnest_create_element";
    public const string MSG_BIRDSNEST_CREATE_FLY_TARGET = "msg_birdsnest_create_fly_target";
    public const string CurtainCollect = "CurtainCollect";
    public const string EnergyBombCollect = "EnergyBombCollect";
    public const string RocketCollect = "RocketCollect";
    public const string MSG_UNIVERSAL_FLY_TO_TARGET = "universal_fly_to_target";
    public const string MSG_UNIVERSAL_CREATE_ELEMENT = "universal_gen_create_element";
    public const string UniversalClose = "UniversalClose";
    public const string BreadMachineClose = "BreadMachineClose";
    public const string PenguinJump = "PenguinJump";
    public const string PenguinJumpDelay = "PenguinJumpDelay";
}
