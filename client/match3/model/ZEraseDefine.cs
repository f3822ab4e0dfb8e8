using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Constants and helpers for the whole match-3 battle: sizes, names, and checks of element kinds.</summary>
public static partial class ZEraseDefine
{
    /// <summary>The size of a cell in board pixels.</summary>
    public const int CELL_SIZE = 128;
    public const int DEFAULT_MAP_W = 9;
    public const int DEFAULT_MAP_H = 9;
    public const int MAX_MAP_W = 20;
    public const int MAX_MAP_H = 20;
    public const int GRID_MAP_GAP = 600;
    public const int SWAP_DELAY_SEG = 30;
    public const float MAP_MAX_DISTANCE = 14.21267f;
    public const int _elementLayerStep = 50;
    public const int Default_Drop_COUNT = 10;
    public const int Spectial_DropCfg_Count = 3;
    public const int UISpriteScale = 100;
    public const int ROPE_COUNT = 10;
    public const int MAX_DISH_COUNT = 8;
    public const int Max_Square_Priority = 5;

    public static int mapWidthInPixel => DEFAULT_MAP_W * CELL_SIZE;
    public static int mapHeightInPixel => DEFAULT_MAP_H * CELL_SIZE;

    /// <summary>The layer of the objects that the battle's camera renders.</summary>
    public static readonly int M3_Layer = Layers.Number("UI");

    public static readonly int[] towelColors = [5, 2, 3, 4, 1, 6];
    public static readonly string[] colorDesc = ["blue", "yellow", "white", "green", "red", "purple"];

    public static readonly ZDirection[] ALL_DIRS =
        [ZDirection.LEFT, ZDirection.RIGHT, ZDirection.TOP, ZDirection.BOTTOM];

    /// <summary>No step, then the eight directions clockwise from the left.</summary>
    public static readonly ZDirection[] ALL_DIRS_BOX =
    [
        ZDirection.NONE, ZDirection.LEFT, ZDirection.LEFT_TOP, ZDirection.TOP, ZDirection.RIGHT_TOP,
        ZDirection.RIGHT, ZDirection.RIGHT_BOTTOM, ZDirection.BOTTOM, ZDirection.LEFT_BOTTOM,
    ];

    /// <summary>The start positions of the three planes of a double square, as offsets from the cell in pixels.</summary>
    public static readonly Vector2[] Super_Square_Fly_Offset = [new(0, 130), new(-120, -45), new(150, -60)];

    public static readonly int ZElementGroupCount = Enum.GetValues<ZElementGroup>().Length;
    public static readonly int ZElementNameCount = Enum.GetValues<ZElementName>().Length;
    public static readonly int ZCellShapeCount = Enum.GetValues<ZCellShape>().Length;

    private static readonly string[] _groupToString =
        [.. Enum.GetValues<ZElementGroup>().Select(g => g.ToString().ToLowerInvariant())];

    private static readonly string[] _patternToString =
        [.. Enum.GetValues<PatternName>().Where(p => p != PatternName.COUNT).Select(p => p.ToString().ToLowerInvariant())];

    public static int[] GetTowelColors() => towelColors;

    public static string GetColorDesc(int color) => colorDesc[Math.Clamp(color, 1, colorDesc.Length) - 1];

    public static string GetRocketFxByColor(int color) => color < 0 ? fx_dj_daodan : fx_dj_dingshi;

    /// <summary>Returns the name of a group in the message and swap tables.</summary>
    public static string GetGroupString(ZElementGroup g) => _groupToString[(int)g];

    /// <summary>Returns the key of the message that a match of this shape sends to its pieces.</summary>
    public static string MsgFromPattern(PatternName p) => _patternToString[(int)p];

    /// <summary>Whether the board has a cell where a level file has this element.</summary>
    public static bool HasCell(ZElementName e) => e > ZElementName.AIR;

    /// <summary>Whether a level places exactly this element instead of a random one.</summary>
    public static bool IsFixedElement(ZElementName e) =>
        e > ZElementName.AIR && e != ZElementName.EMPTY && e != ZElementName.RANDOM;

    public static bool IsNormalElement(ZElementName e) => e is >= ZElementName.NORMAL_A and <= ZElementName.NORMAL_F;

    public static bool IsSpecialElement(ZElementGroup g) => g is >= ZElementGroup.LINE_H and <= ZElementGroup.SQUARE_ERASE;

    public static bool IsObstacleElement(ZElementGroup g) => g is
        ZElementGroup.COIN or ZElementGroup.CIRRUS or ZElementGroup.JELLY or ZElementGroup.ICE or ZElementGroup.WOOD or
        ZElementGroup.HANOI or ZElementGroup.STONE or ZElementGroup.SAFEBOX or ZElementGroup.COLLECTION_GEN or
        ZElementGroup.GIFT_BOX or ZElementGroup.SHELL or ZElementGroup.COLOR_BOX or ZElementGroup.LOGGERS;

    /// <summary>Returns the direction of a drag from its longer component; vertical when both are equal.</summary>
    public static ZDirection MakeDirection(Vector2 from, Vector2 to)
    {
        var drag = to - from;
        if (Math.Abs(drag.X) > Math.Abs(drag.Y)) return drag.X < 0 ? ZDirection.LEFT : ZDirection.RIGHT;
        return drag.Y < 0 ? ZDirection.BOTTOM : ZDirection.TOP;
    }

    public static Vector2 DirectionToVec(ZDirection dir) => new(
        dir.HasFlag(ZDirection.LEFT) ? -1 : dir.HasFlag(ZDirection.RIGHT) ? 1 : 0,
        dir.HasFlag(ZDirection.TOP) ? 1 : dir.HasFlag(ZDirection.BOTTOM) ? -1 : 0);

    /// <summary>Returns the first sorting order of a layer's views.</summary>
    public static int GetOrderLayerByOldLayer(ZElementLayer layer) => layer switch
    {
        ZElementLayer.Top => 1000,
        ZElementLayer.SAND => 100,
        _ => 400,
    };
}
