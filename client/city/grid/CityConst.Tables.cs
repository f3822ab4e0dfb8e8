/*
 * Holds lookup tables for the town grid, roads and sprites. A road style from 0 to 15 links three
 * of them: style 6 gives "road_06" in ROAD_ASSETS, a turn of 90 degrees in ROAD_ASSETS_DIC and the
 * template "bld_road_2" in SpritePackLib. The names must therefore match in all three, including
 * the leading zero. No initializer here reads another static field, which matters because C#
 * leaves the order of field initializers across the parts of a partial class undefined. The fields
 * are readonly, but callers can still change their contents.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

public static partial class CityConst
{
    /// <summary>The offset to the next tile in each <see cref="CityDirection"/>.</summary>
    public static readonly Dictionary<int, Vector2Int> CityDirMap = new()
    {
        [0] = new(0, 0),
        [1] = new(-1, 1),
        [2] = new(0, 1),
        [3] = new(1, 1),
        [4] = new(1, 0),
        [5] = new(1, -1),
        [6] = new(0, -1),
        [7] = new(-1, -1),
        [8] = new(-1, 0),
    };

    /// <summary>
    /// The numbers are keys of CityDirMap. With x to the right and y up, ClockWise steps through
    /// (0, -1), (-1, 0), (0, 1) and (1, 0), and AntiClockWise goes round the other way, starting
    /// from 8. ALL_DIRCTIONS begins with 0, the tile itself, so a loop over the neighbors alone
    /// must skip the first entry. The rest runs by rows from y = -1 to y = 1.
    /// </summary>
    public static readonly int[] ClockWise = [6, 8, 2, 4], AntiClockWise = [8, 6, 4, 2], ALL_DIRCTIONS = [0, 6, 7, 5, 8, 4, 2, 1, 3];

    /// <summary>
    /// Append new names at the end: inserting one before "work" would move it from index 3 to 4 and
    /// shift those after it.
    /// </summary>
    public static readonly string[] ANIM_CLIPS_STRINGS = ["idle", "walk", "run", "work", "carry", "kneel", "celebrate", "command"];

    /// <summary>
    /// The first two points lie above y = 0 and the last two below it. The last one also has a z
    /// value, which is lost if just x and y are used.
    /// </summary>
    public static readonly Vector3[] WallBurningEffecPos =
        [new(0.582f, 0.352f, 0), new(0.154f, 0.364f, 0), new(0.595f, -0.331f, 0), new(0.039f, -0.187f, -0.026f)];

    /// <summary>The sprite of a road for each combination of neighbors.</summary>
    public static readonly string[] ROAD_ASSETS = [.. Enumerable.Range(0, 16).Select(style => $"road_{style:00}")];

    /// <summary>The rotation of each road sprite. Five pictures are sufficient for all sixteen combinations.</summary>
    public static readonly Dictionary<string, Quaternion> ROAD_ASSETS_DIC = new()
    {
        ["road_00"] = Turn(0),
        ["road_01"] = Turn(0),
        ["road_02"] = Turn(-90),
        ["road_03"] = Turn(180),
        ["road_04"] = Turn(180),
        ["road_05"] = Turn(0),
        ["road_06"] = Turn(90),
        ["road_07"] = Turn(180),
        ["road_08"] = Turn(90),
        ["road_09"] = Turn(-90),
        ["road_10"] = Turn(-90),
        ["road_11"] = Turn(-90),
        ["road_12"] = Turn(0),
        ["road_13"] = Turn(0),
        ["road_14"] = Turn(90),
        ["road_15"] = Turn(90),
    };

    /// <summary>
    /// Both names are also keys of SpritePackLib, so a renamed sprite must be changed in both
    /// tables.
    /// </summary>
    public static readonly string[] TreeRootPath = ["cover_tree_root1", "cover_tree_root2"];

    /// <summary>The template for each sprite of a road or a cover.</summary>
    public static readonly Dictionary<string, string> SpritePackLib = new()
    {
        ["cover_1lubiao1_1_color"] = "cover_fruit1_color",
        ["cover_2lubiao1_1color"] = "cover_fruit2_color",
        ["cover_bone1_color"] = "cover_cangkufeixu",
        ["cover_deadRaven1_color"] = "cover_zawudui2",
        ["cover_deadWood1_color"] = "cover_zawudui4",
        ["cover_deer_color"] = "cover_zawudui4",
        ["cover_feiqifeiji_color"] = "cover_zhalan1_1_color",
        ["cover_forest1_color"] = "cover_tree1_1_color",
        ["cover_forest2_color"] = "cover_tree1_3_color",
        ["cover_grave1_color"] = "cover_zawudui1",
        ["cover_huaikache_color"] = "cover_cangkufeixu",
        ["cover_ludeng1_1_color"] = "cover_package_color",
        ["cover_luzhang1_1_color"] = "cover_water_color",
        ["cover_oil_tank_color"] = "cover_zawudui1",
        ["cover_ruins2_color"] = "cover_zawudui3",
        ["cover_stone1_color"] = "cover_zawudui4",
        ["cover_stone2_color"] = "cover_zawudui5",
        ["cover_supply_box_color"] = "cover_zhalan1_1_color",
        ["cover_tree_root1"] = "cover_tree1_1_color",
        ["cover_tree_root2"] = "cover_tree1_2_color",
        ["cover_waste_gas_sta"] = "cover_tree1_3_color",
        ["cover_water_pool"] = "cover_cangkufeixu",
        ["cover_xiaofangsuan1_1_color"] = "cover_fruit1_color",
        ["cover_yunchaoche_color"] = "cover_fruit2_color",
        ["cover_zhalanlubiao1_1_color"] = "cover_zawudui1",
        ["road_10"] = "bld_road_1",
        ["road_05"] = "bld_road_1",
        ["road_00"] = "bld_road_1",
        ["LuMian"] = "bld_road_1",
        ["road_03"] = "bld_road_2",
        ["road_06"] = "bld_road_2",
        ["road_12"] = "bld_road_2",
        ["road_09"] = "bld_road_2",
        ["road_01"] = "bld_road_4",
        ["road_02"] = "bld_road_4",
        ["road_04"] = "bld_road_4",
        ["road_08"] = "bld_road_4",
        ["road_15"] = "bld_road_3",
        ["road_13"] = "bld_road_5",
        ["road_11"] = "bld_road_5",
        ["road_07"] = "bld_road_5",
        ["road_14"] = "bld_road_5",
        ["unlock_state_can_unlock"] = "build_qibingying",
        ["unlock_state_mission_done"] = "build_qibingying",
        ["unlock_state_mission_not_done"] = "build_qibingying",
        ["build_cangku"] = "build_maoyisuo",
        ["build_cangku_old"] = "build_maoyisuo",
        ["build_danganguan_old"] = "build_danganguan",
        ["build_tingjiping"] = "build_ruin",
        ["build_tingjiping_old"] = "build_ruin_old",
        ["build_yinhang"] = "build_maoyisuo",
        ["build_yinhang_old"] = "build_maoyisuo_old",
        ["marker"] = "build_lianmengjiuba",
        ["marker (1)"] = "build_minju",
        ["greenArrow"] = "ui_dikuailv_1_RGB",
        ["redArrow"] = "ui_dikuaihong_1",
        ["cover_board1_color"] = "cover_guanmu1_1_color",
        ["cover_board2_color"] = "cover_guanmu1_2_color",
        ["ui_dikuailv_1"] = "ui_dikuailv_1_RGB",
        ["ui_dikuailv_2"] = "ui_dikuailv_2_RGB",
    };

    /// <summary>The building groups that do not open a menu when they are tapped.</summary>
    public static readonly HashSet<string> tappingDisableUIGroups =
    [
        "10002", "10055", "10102", "10103", "10043", "10093", "10094", "10095", "10096", "10097", "10098", "10099", "10100", "10101",
        "10081", "10082", "10083", "10084", "10085", "10086", "10087", "10088", "10092", "10049",
    ];

    /// <summary>
    /// Turns around z alone, which keeps the sprite in its x-y plane. Moving the set bit of a road
    /// style up by one place adds -90 degrees: styles 1, 2, 4 and 8 share one picture at 0, -90,
    /// 180 and 90, where 180 equals -180 and 90 equals -270.
    /// </summary>
    private static Quaternion Turn(float degrees) => Rotation.FromEuler(0, 0, degrees);
}
