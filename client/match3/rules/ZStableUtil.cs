using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>The reactions of the board after a move, during falls and at the end of a chain.</summary>
public static partial class ZStableUtil
{
    private const int TestEnergy = 100000;

    /// <summary>A switch for tests: if it is set, every move fills the energy.</summary>
    public static bool debugEnergyItem;

    /// <summary>Called after the effects of a move were applied. True if sand, icebergs or jewelry boxes reacted.</summary>
    public static bool StablizeMoveDone(ZEraseMsgResponse rsp, ZEraseFlow flow)
    {
        flow.operationRound++;
        bool reacted = CheckSpreadSand(rsp, flow) | CheckIceBergs(rsp, flow) | CheckJewelryBoxs(rsp, flow);
        if (debugEnergyItem) flow.runtime.IncreaseScore(TestEnergy);
        flow.timeline.InsertSwapDoneSegment(flow);
        return reacted;
    }

    /// <summary>Lets spreading sand grow by one cell if the move has not hit it.</summary>
    public static bool CheckSpreadSand(ZEraseMsgResponse rsp, ZEraseFlow flow)
    {
        var map = flow.eraseMap;
        var sands = ZMapPickUtil.GetSpreadSands(map);
        if (sands.Count == 0) return false;

        bool hit = false;
        var touched = new List<ZCoordinate>();
        foreach (var msg in rsp.patterns)
            foreach (var co in msg.MsgCos ?? [])
            {
                if (map.GetCell(co) is { } cell && cell.Get(ZElementLayer.SAND, ZCellShape.CENTER)?.group == ZElementGroup.SPREAD_SAND &&
                    cell.MsgTarget(msg.MsgKey!, msg.Shape) is { } taker)
                {
                    hit |= taker.pass_same_level_msg || taker.group == ZElementGroup.SPREAD_SAND;
                    break;
                }
                touched.Add(co);
            }
        if (hit) return false;

        var next = ZMapPickUtil.GenSpreadSand(map, sands, touched);
        if (next == ZCoordinate.Invalid) return false;
        flow.PlayRsp(new ZEraseMsgResponse().Gen(next, ZElementName.SPREAD_SAND, 0, null, flow.prefinedAnim.GenSpreadSand));
        return true;
    }

    /// <summary>Lets an iceberg freeze one more cell if the move has not hit the ice around one.</summary>
    public static bool CheckIceBergs(ZEraseMsgResponse rsp, ZEraseFlow flow)
    {
        var map = flow.eraseMap;
        var icebergs = ZMapPickUtil.GetIceBergs(map);
        if (icebergs.Count == 0) return false;

        var size = ZTableManager.Instance.GetM3ElementByID(ZElementName.ICEBERG)!;
        var touched = new List<ZCoordinate>();
        foreach (var iceberg in icebergs)
            foreach (var msg in rsp.patterns)
                foreach (var co in msg.MsgCos ?? [])
                {
                    touched.Add(co);
                    var way = co - iceberg;
                    if (way.x >= -1 && way.x <= size.Width && way.y >= -1 && way.y <= size.Height &&
                        map.GetTopElement(co)?.group == ZElementGroup.JELLY)
                        return false;
                }

        if (ZMapPickUtil.GenIce(map, icebergs, touched) is not [var frozen, var from]) return false;
        var response = new ZEraseMsgResponse().Gen(frozen, ZElementName.JELLY_L1, 0.7f);
        if (map.GetCell(from)?.Object is { } ice) response.Animate(flow.prefinedAnim.Iceberg(ice, frozen));
        flow.PlayRsp(response);
        return true;
    }

    /// <summary>Closes the open jewelry boxes that the move has not hit.</summary>
    public static bool CheckJewelryBoxs(ZEraseMsgResponse rsp, ZEraseFlow flow)
    {
        var boxes = ZMapPickUtil.GetLayerOneJewelryBoxs(flow.eraseMap);
        boxes.RemoveAll(box => IsHit(box, rsp));
        if (boxes.Count == 0) return false;

        var response = new ZEraseMsgResponse();
        foreach (var co in boxes)
            if (flow.eraseMap.GetCell(co)?.Object is { } box)
                response.Modify(box, box.name + 1, 0, flow.prefinedAnim.JewelryBoxClose);
        flow.PlayRsp(response);
        return true;
    }

    private static bool IsHit(ZCoordinate box, ZEraseMsgResponse rsp)
    {
        foreach (var msg in rsp.patterns)
        {
            bool notifies = ZMsgUtil.ShouldNotifyNeighbor(msg.MsgKey!);
            foreach (var co in msg.MsgCos ?? [])
                if (co == box || (notifies && box.IsConnect(co)))
                    return true;
        }
        return false;
    }

    /// <summary>Collects the birds and penguins that have come to rest on a collect point.</summary>
    public static bool StableDropDone(ZEraseMsgResponse rsp, ZEraseFlow flow)
    {
        // This runs at every drop step, and most pages have no collect points.
        var map = flow.eraseMap;
        if (map.collectPoints.Count == 0) return false;

        bool collected = false;
        for (int x = 0; x < map.width; x++)
            for (int y = 0; y < map.height; y++)
            {
                if (map.GetCell(x, y) is not { IsBlocked: false } cell || !map.collectPoints.Contains(cell.coordinate)) continue;
                var top = cell.GetTopElement(ZElementLayer.SAND);
                if (top == null || top.dropInfo.isDropState || top.GetCommonValue(ZEraseElement.CommonIntKey.FALLING) != 0) continue;
                if (top.group == ZElementGroup.COLLECTION) ZMsgUtil.BirdCollect(top, flow, rsp);
                else if (top.group == ZElementGroup.PENGUIN) ZMsgUtil.PenguinCollect(top, flow, rsp);
                else continue;
                collected = true;
            }
        return collected;
    }

    /// <summary>Called when the board has come to rest. True if it was shuffled, which means that the chain is not over yet.</summary>
    public static bool StablizeChainOver(ZEraseFlow flow, bool canShuffle)
    {
        StablizeMouseHole(flow);
        var map = flow.eraseMap;
        if (!canShuffle || flow.runtime.goal.IsTargetFinished() || !map.CheckShuffle(false) || !map._isOpenAutoShuffle || !map.Shuffle(false))
            return false;
        flow.runtime.AutoShuff();
        ShuffleAnimation(flow, null);
        return true;
    }

    /// <summary>Lets mice appear until as many holes show one as the level requires.</summary>
    public static bool StablizeMouseHole(ZEraseFlow flow)
    {
        var map = flow.eraseMap;
        if (!map.HasElementGroupByInit(ZElementGroup.MOUSE_HOLE)) return false;

        var found = new List<ZEraseMouseHoleElement>();
        foreach (var cell in map.GetAllCell())
            if (cell?.Object is ZEraseMouseHoleElement hole)
                found.Add(hole);
        int mice = found.FindAll(hole => hole.holeState == ZEraseMouseHoleElement.HoleState.MOUSE).Count;
        if (mice >= map.currentMouseRefresh) return false;

        foreach (var hole in ZEraseRandom.ArrayShuffle(found.ToArray()))
        {
            if (mice >= map.currentMouseRefresh) break;
            if (hole.holeState == ZEraseMouseHoleElement.HoleState.MOUSE) continue;
            hole.SetHoleState(ZEraseMouseHoleElement.HoleState.MOUSE);
            flow.animPlayer.AddAnim(flow.prefinedAnim.MouseHoleUpdate(hole));
            mice++;
        }
        return false;
    }

    /// <summary>Shows the shuffled pieces flying to their new cells. The player cannot move until the animation has ended.</summary>
    public static void ShuffleAnimation(ZEraseFlow flow, Action? callback)
    {
        foreach (var cell in flow.eraseMap.GetAllCell())
        {
            if (cell is not { canShuffle: true }) continue;
            var anims = new List<IEraseAnim>();
            if (cell.Object is { } piece)
            {
                if (piece.view is ZErasePlainElementView view) view.ChangeRootIconLayer(piece.layer, 100);
                if (flow.prefinedAnim.Shuffle(piece) is { } anim) anims.Add(anim);
            }
            flow.timeline.InsertAnimSegment(flow, anims);
        }

        flow.prefinedAnim.ShuffleFx();
        uint ticks = ZEraseConfig.segConfig.Shuff_Animation_Seg + ZEraseConfig.segConfig.Shuff_Animation_Waite_Seg;
        if (callback != null) flow.After(ticks, callback);
        flow.timeline.InsertBlockOperationSegment(flow, ticks);
    }

    /// <summary>Resets the drawing order of the pieces after a shuffle.</summary>
    public static void ChangeIconLayer(ZEraseFlow flow)
    {
        foreach (var cell in flow.eraseMap.GetAllCell())
            if (cell?.Object is { view: ZErasePlainElementView view } piece)
                view.ChangeRootIconLayer(piece.layer, 0);
    }
}
