/*
 * Answers which goal an erased element counts for, and how a goal is shown and handled. FindTarget
 * runs once for each element name when the class is initialized, and its results fill a table that
 * the GetTarget overloads read afterwards. The other direction, from goal to element, is
 * calculated on each call and covers only a few goals. The remaining methods are fixed rules on
 * the goal alone, so the class holds no state that changes during a battle.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

/// <summary>Maps elements to goals, and provides fixed properties of goals.</summary>
public static class ZTargetHelper
{
    // Most elements count for the goal of the same name.
    private static readonly ZLvTarget[] _targets = [.. Enum.GetValues<ZElementName>().Select(FindTarget)];

    /// <summary>
    /// Uses the number of the name as the index into the table, so the values of ZElementName must
    /// run from 0 without gaps or duplicates; a gap would shift all later entries. The unsigned
    /// comparison turns a number outside the table into ZLvTarget.NULL instead of an exception.
    /// </summary>
    public static ZLvTarget GetTarget(ZElementName name) =>
        (uint)name < (uint)_targets.Length ? _targets[(int)name] : ZLvTarget.NULL;

    /// <summary>Returns the goal of an element. A generator counts for the goal of the elements that it makes.</summary>
    public static ZLvTarget GetTarget(ZEraseElement element) => element.name == ZElementName.UNIVERSALGEN1
        ? element is ZEraseUniversalGenElement generator ? GetTarget(generator.GenElementName) : ZLvTarget.NULL
        : GetTarget(element.name);

    /// <summary>
    /// Groups levels and variants under one goal first, so SAND_L2 gives SAND and LINE_V gives
    /// LINE_ERASE. The ranges compare enum numbers, so a name inserted between SAND_L1 and SAND_L3
    /// would count for SAND too. A name without its own case is looked up by its exact spelling
    /// among the goals; renaming a member in only one of the two enums therefore silently turns its
    /// goal into NULL.
    /// </summary>
    private static ZLvTarget FindTarget(ZElementName name) => name switch
    {
        ZElementName.LINE_H or ZElementName.LINE_V => ZLvTarget.LINE_ERASE,
        >= ZElementName.SAND_L1 and <= ZElementName.SAND_L3 => ZLvTarget.SAND,
        >= ZElementName.CIRRUS_L1 and <= ZElementName.CIRRUS_L3 => ZLvTarget.CIRRUS,
        >= ZElementName.JELLY_L1 and <= ZElementName.JELLY_L3 => ZLvTarget.JELLY,
        >= ZElementName.HANOI_L1 and <= ZElementName.HANOI_L3 => ZLvTarget.HANOI,
        >= ZElementName.STONE_L1 and <= ZElementName.STONE_L3 => ZLvTarget.STONE,
        >= ZElementName.SAFEBOX_0 and <= ZElementName.SAFEBOX_4 => ZLvTarget.SAFEBOX,
        ZElementName.ICE_1 => ZLvTarget.ICE,
        >= ZElementName.WOOD_1 and <= ZElementName.WOOD_4 => ZLvTarget.WOOD,
        >= ZElementName.COLLECTION1 and <= ZElementName.COLLECTION3 => ZLvTarget.COLLECTION,
        ZElementName.BREAD_MACHINE => ZLvTarget.BREAD,
        ZElementName.DISH => ZLvTarget.PLANT,
        ZElementName.RAINBOW_CAKE => ZLvTarget.TOWEL,
        >= ZElementName.STATUE_1 and <= ZElementName.STATUE_3 => ZLvTarget.STATUE,
        ZElementName.JEWELRY_BOX1 or ZElementName.JEWELRY_BOX2 => ZLvTarget.JEWELRY_BOX,
        >= ZElementName.COLOR_BOX1 and <= ZElementName.COLOR_BOX3 => ZLvTarget.COLORWOOD,
        ZElementName.ROPE_HEAD1 or ZElementName.ROPE_HEAD2 => ZLvTarget.ROPE_HEAD,
        ZElementName.MOUSE_HOLE => ZLvTarget.MOUSE,
        ZElementName.MEDICALKIT_1 or ZElementName.MEDICALKIT_2 => ZLvTarget.MEDICALKIT,
        >= ZElementName.GARDEN1 and <= ZElementName.GARDEN5 => ZLvTarget.GARDEN,
        ZElementName.Petard => ZLvTarget.PETARD,
        ZElementName.KeyHolder => ZLvTarget.KEYHOLDER,
        ZElementName.FLOWERPOT1 or ZElementName.FLOWERPOT2 => ZLvTarget.FLOWERPOT,
        ZElementName.BirdsNest => ZLvTarget.BIRDSNEST,
        >= ZElementName.ROCKET_RED and <= ZElementName.ROCKET_PURPLE => ZLvTarget.ROCKETBIG,
        ZElementName.HostageCage => ZLvTarget.HOSTCAGE,
        // Mines count for no goal, although a goal has their name.
        ZElementName.DIKUAI_DILEI => ZLvTarget.NULL,
        _ => Enum.TryParse(name.ToString(), out ZLvTarget target) ? target : ZLvTarget.NULL,
    };

    /// <summary>Returns the element whose picture represents a goal.</summary>
    public static ZElementName GetZElementNameByTarget(ZLvTarget target) => target switch
    {
        ZLvTarget.LINE_ERASE => ZElementName.LINE_H,
        ZLvTarget.BOMB => ZElementName.BOMB,
        ZLvTarget.COLOR_ERASE => ZElementName.COLOR_ERASE,
        ZLvTarget.SQUARE_ERASE => ZElementName.SQUARE_ERASE,
        _ => GetTargetName(target),
    };

    /// <summary>
    /// Carries the distance from NORMAL_A over to the element enum, so the goal two places after
    /// NORMAL_A gives the element two places after NORMAL_A. Both enums must keep these members in
    /// the same order. Other goals give ZElementName.NULL, which GetZElementNameByTarget passes on.
    /// </summary>
    public static ZElementName GetTargetName(ZLvTarget target) =>
        IsNormal(target) ? ZElementName.NORMAL_A + (uint)(target - ZLvTarget.NORMAL_A) : ZElementName.NULL;

    /// <summary>Returns the layer that contains the elements of a goal.</summary>
    public static ZElementLayer GetTargetLayer(ZLvTarget target) => target switch
    {
        ZLvTarget.SAND or ZLvTarget.SPREAD_SAND or ZLvTarget.JAM => ZElementLayer.SAND,
        ZLvTarget.CIRRUS or ZLvTarget.ICE => ZElementLayer.Top,
        _ => ZElementLayer.OBJECT,
    };

    /// <summary>Whether the board produces elements for this goal without limit.</summary>
    public static bool IsUnlimitedTarget(ZLvTarget target) => IsNormal(target) || target == ZLvTarget.COIN;

    /// <summary>
    /// Unlike IsUnlimitedTarget, this leaves out COIN.
    /// </summary>
    public static bool TargetNeedPlayDiffuseFx(ZLvTarget target) => IsNormal(target);

    /// <summary>
    /// Lists the exceptions, so a goal added to the enum gets the flying animation unless it is
    /// entered here.
    /// </summary>
    public static bool TargetNeedFlyAnim(ZLvTarget target) => target is not (ZLvTarget.SAND or ZLvTarget.SPREAD_SAND or
        ZLvTarget.JAM or ZLvTarget.CIRRUS or ZLvTarget.WOOD or ZLvTarget.HANOI or ZLvTarget.JELLY or ZLvTarget.STONE or
        ZLvTarget.ICE);

    /// <summary>Returns the additional goals that a goal brings with it, or null.</summary>
    public static List<ZLvTarget>? GetTwinTarget(ZLvTarget target) => target switch
    {
        ZLvTarget.GARDEN => [ZLvTarget.SAND],
        ZLvTarget.FLOWERPOT => [ZLvTarget.FLOWER_POT_SAND],
        _ => null,
    };

    /// <summary>
    /// Includes both ends, and relies on no unrelated goal being numbered between them.
    /// </summary>
    private static bool IsNormal(ZLvTarget target) => target is >= ZLvTarget.NORMAL_A and <= ZLvTarget.NORMAL_F;
}
