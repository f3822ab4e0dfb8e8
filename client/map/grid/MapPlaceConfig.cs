using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The sizes of the world map, measured in grids, and the names of its decorations.</summary>
public static class MapPlaceConfig
{
    public const int MAP_BLOCK_WIDTH = 3, MAP_BLOCK_HEIGHT = 3;
    public const int DEFAULT_MAP_BLOCK_GRID_HEIGHT = 1200, DEFAULT_MAP_BLOCK_GRID_WIDTH = 1200;
    public const int SINGLE_MOUNTAIN_PLACE_FIELD_HEIGHT = 20, SINGLE_MOUNTAIN_PLACE_FIELD_WIDTH = 25;
    public const int MAX_MOUNTAIN_KIND = 12, MOUNTAIN_TOTAL_ROT_NUM = 10;
    public const float MOUNTAIN_ROT_ADDITION = 36;
    public const string HERO_FAZHEN_EFFECT_PATH = "Effects/Others/YingXiongFaZhen";
    public const string CITY_LOAD_INDICATOR_PATH = "WorldMap/Others/ShalouIndicator";

    public static int mapBlockGridHeight = DEFAULT_MAP_BLOCK_GRID_HEIGHT, mapBlockGridWidth = DEFAULT_MAP_BLOCK_GRID_WIDTH;
    public static int mapBlockGridTotalCount = mapBlockGridHeight * mapBlockGridWidth;
    public static int mapGlobalGridWidth = MAP_BLOCK_WIDTH * mapBlockGridWidth, mapGlobalGridHeight = MAP_BLOCK_HEIGHT * mapBlockGridHeight;
    public static int mapGlobalBoxWidth = mapGlobalGridWidth, mapGlobalBoxHeight = mapGlobalGridHeight;
    public static int halfMapGlobalGridWidth = mapGlobalGridWidth / 2, halfMapGlobalGridHeight = mapGlobalGridHeight / 2;
    public static int halfMapBlockGridHeight = mapBlockGridHeight / 2, halfMapBlockGridWidth = mapBlockGridWidth / 2;
    public static int mountainPlaceFieldHeight = 75, mountainPlaceFieldWidth = 60;

    /// <summary>Half the size of the black land in the center. The settings may change it.</summary>
    public static int HALF_BLACK_AREA_SIZE = 13;

    /// <summary>Half the size of the part of the black land in which players cannot settle.</summary>
    public static int HALF_BLACK_FORBIDDEN_AREA_SIZE = 3;

    public static string[] plainList =
    [
        "bush_1", "bush_2", "mushroom_1", "mushroom_2", "tree_1", "tree_2", "tree_3", "tree_4", "tree_5", "tree_d_1", "tree_d_2",
        "tree_d_3", "cao_4",
    ];

    public static int plainListLength = plainList.Length;

    public static string[] forestList =
    [
        "DaShu_1", "DaShu_2", "DaShu_3", "DaShu_4", "DaShu_5", "GuanMu_1", "GuanMu_2", "GuanMu_3", "GuanMu_4", "GuanMu_5", "GuanMu_6",
        "QiuShu_1", "QiuShu_2", "QiuShu_3", "QiuShu_4", "SongShu_1", "SongShu_2", "SongShu_3", "YeZiShu_1", "HuangShu_1",
        "DaShiTouDui_1", "DaShiTouDui_2", "DaShiTouDui_3", "DaShiTouDui_4", "SanLuoDeShiTou_1", "SanLuoDeShiTou_2",
    ];

    public static string[] ironList = ["tiekuang_1"], stoneList = ["shikuang_1"];
    public static string[] shanList = ["shan01", "shan02", "shan03", "shan04", "shan05", "shan06"];

    public static string[] decorateList =
    [
        "shitoutui01", "shitoutui02", "shitoutui03", "shu01", "shu02", "shu03", "shu04", "shuikeng01", "shuikeng02", "shuikeng03",
        "shitoutui04", "shitoutui05", "shitoutui06", "shu05", "shu06", "shuikeng04", "shuikeng05", "shitoutui07", "shitoutui08",
        "shuikeng06",
    ];

    /// <summary>The replacement for each entry of <see cref="decorateList"/> at a greater distance; an empty name for none.</summary>
    public static string[] midDecorateList =
        ["", "", "", "shu01", "shu02", "shu03", "shu01", "", "", "", "", "", "", "shu02", "shu03", "", "", "", "", ""];

    public static string[] farDecorateList =
    [
        "shu01", "shu02", "shu03", "shu01", "shu02", "shu03", "shu04", "shu01", "shu02", "shu03",
        "shu04", "shu01", "shu02", "shu05", "shu06", "shu01", "shu02", "shu03", "shu04", "shu04",
    ];

    public static string[] FEI_XU_ASSET = ["feixu", "feixu2", "feixu3"];

    /// <summary>The positions of attackers in front of a monster: five rows of six, each filled from its center.</summary>
    public static Vector3[] monsterDefaultAttackPos =
        [.. from row in Enumerable.Range(0, 5) from x in new[] { -0.5f, 0.5f, -1.5f, 1.5f, -2.5f, 2.5f } select new Vector3(x, row, 0)];

    /// <summary>The positions of the attackers for each of the eight directions.</summary>
    public static Vector3[][] monsterAttackPosMap =
    [
        monsterDefaultAttackPos,
        .. MapUtils.ATTACK_OFFSET_MATRIX.Skip(1).Select(turn =>
            Array.ConvertAll(monsterDefaultAttackPos, at => Vector3.Transform(at, turn))),
    ];

    public static NoiseSource monsterStyleRnd = new((int)RealTimer.elapsedSeconds);

    /// <summary>Returns the numbers from 0 to below <paramref name="maxNum"/>, shuffled.</summary>
    public static int[] GenerateRandomIndexList(int maxNum)
    {
        int[] numbers = [.. Enumerable.Range(0, Math.Max(maxNum, 0))];
        for (int swap = 0; swap < maxNum; swap++)
        {
            int first = EngineRandom.Range(0, maxNum), second = EngineRandom.Range(0, maxNum);
            (numbers[first], numbers[second]) = (numbers[second], numbers[first]);
        }
        return numbers;
    }
}
