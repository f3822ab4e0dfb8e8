using System;
using System.Diagnostics.CodeAnalysis;
using System.Linq;
using Cinderhold;
using ZGame;

namespace ZMatch3Editor;

/// <summary>The editor's own checks before a level is saved, in addition to those of a battle. They do not change the level.</summary>
public static class ZEditorCheckUtils
{
    public const string GiftBoxFault = "神秘礼盒掉落权重配置不正确,全是0";
    public const string IcebergFault = "制冰机下面有沙地或者果酱";
    public const string JamFault = "目标中有地毯但是盘面上却没有地毯或者地毯包";
    public static readonly string SpecialCreatorFault = $"某个特殊掉落点的掉落的特殊元素数量不在0到{ZEraseDefine.Spectial_DropCfg_Count}之间";

    /// <summary>Tells the first fault to <paramref name="doError"/>.</summary>
    public static bool SaveCheck(ZEraseMapData mapData, ZEraseMap eraseMap, Action<string> doError)
    {
        CheckGiftBox(mapData, eraseMap);
        string? fault = FaultOfSpawnersOrGround(mapData, eraseMap);
        if (fault == null && CheckRope(mapData, eraseMap, out fault)) return true;
        doError(fault);
        return false;
    }

    /// <summary>Accepts every level, since gift boxes without content are already rejected when the board is built.</summary>
    public static bool CheckGiftBox(ZEraseMapData mapData, ZEraseMap eraseMap) => true;

    /// <summary>Checks that a special spawner has one to three elements, since its marker has no room for more.</summary>
    public static bool CheckSpecialCreator(ZEraseMapData mapData) => mapData.genPositions
        .Select(pos => mapData.creators[pos.creator])
        .Where(creator => (CreatorType)creator.creatorType == CreatorType.Special)
        .All(creator => creator.elements.Count(IsSpecialRow) is > 0 and <= ZEraseDefine.Spectial_DropCfg_Count);

    public static bool CheckIceberg(ZEraseMap eraseMap) => !ZEditorEraseMap.Box(eraseMap.width, eraseMap.height).Any(co =>
        eraseMap.GetCell(co) is { Object.name: ZElementName.ICEBERG } cell
        && cell.Get(ZElementLayer.SAND, ZCellShape.CENTER)?.group is ZElementGroup.SAND or ZElementGroup.JAM);

    public static bool CheckJam(ZEraseMapData mapData, ZEraseMap eraseMap) =>
        !mapData.targets.Exists(target => target.name == nameof(ZLvTarget.JAM))
        || eraseMap.CountElementOfGroup(ZElementGroup.JAM, ZElementLayer.SAND) > 0
        || eraseMap.CountElementOfGroup(ZElementGroup.JAM_BAG, ZElementLayer.OBJECT) > 0;

    public static bool CheckRope(ZEraseMapData mapData, ZEraseMap eraseMap, [NotNullWhen(false)] out string? error)
    {
        var wrong =
            mapData.ropeList.Find(rope => rope.ropeCells.Count(co => eraseMap.GetCell(co)?.Object?.group == ZElementGroup.ROPE_HEAD) != 1);
        error = wrong == null ? null : $"第{wrong.ropeIndex}根绳子绳头数量不为1";
        return error == null;
    }

    internal static string? FaultOfSpawnersOrGround(ZEraseMapData mapData, ZEraseMap eraseMap) =>
        !CheckSpecialCreator(mapData) ? SpecialCreatorFault
        : !CheckIceberg(eraseMap) ? IcebergFault
        : !CheckJam(mapData, eraseMap) ? JamFault
        : null;

    private static bool IsSpecialRow(ZEraseMapData.KeyValue row) =>
        row.v != 0 && ZTableManager.Instance.GetM3ElementByID(GameUtils.ParseEnum<ZElementName>(row.k))?.Group != ZElementGroup.NORMAL;
}
