/*
 * Each handler receives one element and the message that hit it, and most of them return without
 * effect if the element is of another type. State such as counters and lengths is changed on the
 * element at once, while removal, animation and later messages are written into the response.
 * Rockets and curtains count down over many messages, and the message that brings the counter to
 * zero queues a pattern whose delay covers the flight of the last piece. Key holders work in a
 * similar way, but the group is searched on the map instead of being counted. Penguins are the
 * exception, since their jump swaps cells directly on the flow.
 */
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// The actions of elements that cover several cells, depend on others or move by themselves.
public static partial class ZMsgUtil
{
    private static void RopeHead(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // A message color of 0 means a hit without a color. The test for at least 1 keeps such a
        // hit from matching a rope whose own color is 0.
        if (e is ZEraseRopeElement rope && msg.Color >= 1 && msg.Color == rope.ropeColor) RopeHeadWithoutColor(e, msg, flow, resp);
    }

    /// <summary>Replaces a strong rope head by a weak one, or removes a weak head together with its ropes.</summary>
    private static void RopeHeadWithoutColor(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZEraseRopeElement head) return;
        if (head.name == ZElementName.ROPE_HEAD2)
        {
            // The callback hands the old head to Init of the new element, so the weak head takes
            // over from the strong one. The cast requires that ROPE_HEAD1 is also created as a
            // ZEraseRopeElement.
            resp.Modify(e, ZElementName.ROPE_HEAD1, 0, flow.prefinedAnim.ModifyRopeHead, element => ((ZEraseRopeElement)element).Init(head));
            return;
        }

        // The ropes are fetched before the loop takes them out of head.ropeList, because the
        // search for parts to erase still needs them.
        var ropes = head.GetRopeWithHead();
        foreach (var rope in ropes) head.ropeList.Remove(rope);
        foreach (var part in ZMapPickUtil.GetEraseRope(flow.eraseMap, ropes))
        {
            // The delay grows with the distance along the rope: a part with ropeCellIndex 4 starts
            // 0.2 seconds after one with index 0.
            float delay = part.ropeCellIndex * 0.05f;
            // A part that is still in a rope after this head has let go, or that has an
            // animationType other than 0, stays on the board and only shakes. The head is exempt
            // from this test and is removed in any case.
            if (!part.isHead && (part.e.InRope() || part.animationType != 0))
            {
                resp.Animate(flow.prefinedAnim.RopeShake(part.e, part.ropeIndex, delay));
                continue;
            }
            var gone = part.isHead ? e : part.e;
            EraseFor(gone, resp, Config.Common_Element_Erase_Seg);
            resp.Animate(flow.prefinedAnim.EraseElement(gone, delay));
        }
    }

    /// <summary>Turns an opened key holder into a crushed one. The last one of a group opens the whole group.</summary>
    private static void KeyHolder(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZEraseKeyHolderElement { name: ZElementName.KeyHolder } holder) return;
        // This must come before the search, which looks for holders of the group with IsErase
        // still false. If this holder were still counted as closed, it would find itself and the
        // group could never open. With three holders, the first two hits end in a crushed holder
        // and the third finds no closed one left.
        holder.OnEraseData();
        if (!flow.eraseMap.GetAllData(ZElementName.KeyHolder, e.layer, e.shape).Any(other =>
                other is ZEraseKeyHolderElement { IsErase: false } closed && closed.KeyHolderGroup == holder.KeyHolderGroup))
        {
            // The last holder is not erased here. It stays a KeyHolder on the map, which is what
            // KeyHolderGroup expects of its element.
            resp.Pattern(ZPatternHelper.KeyHolderGroupEraseX(e));
            return;
        }
        // The group number travels to the crushed holder as eleParam, so that KeyHolderGroup can
        // find it later by comparing groups.
        resp.Erase(e).Animate(flow.prefinedAnim.KeyHolderErase(holder))
            .Gen(e.coordinate, ZElementName.KeyHolderCrush, eleParam: holder.KeyHolderGroup);
    }

    /// <summary>
    /// Removes the whole group at once. The element is the last holder, which was never turned into
    /// a crushed one, so it is put into the list by hand and the map search adds the crushed
    /// members of the same group.
    /// </summary>
    private static void KeyHolderGroup(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZEraseKeyHolderElement { name: ZElementName.KeyHolder } holder) return;
        System.Collections.Generic.List<ZEraseElement> group =
        [
            e, .. flow.eraseMap.GetAllData(ZElementName.KeyHolderCrush, e.layer, e.shape).Where(other =>
                other is ZEraseKeyHolderElement crushed && crushed.KeyHolderGroup == holder.KeyHolderGroup),
        ];
        foreach (var member in group) resp.Erase(member);
        resp.Animate(flow.prefinedAnim.KeyHolderErase(holder)).Animate(flow.prefinedAnim.KeyHolderEraseGroup(holder, group))
            .Pattern(ZPatternHelper.KeyHolderGroupErase(flow.eraseMap, group.ConvertAll(member => member.coordinate)));
    }

    /// <summary>
    /// Counts a removed piece that the rocket needs, and shows it flying to the rocket. The last one launches the rocket.
    /// </summary>
    private static void RocketCollect(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // Only normal pieces of the rocket's color count. A rocket whose counter has reached 0
        // ignores further pieces, so it cannot be launched twice while it waits for the last
        // flight.
        if (msg.ElementParam is not { group: ZElementGroup.NORMAL } collected || e is not ZEraseRocketElement rocket
            || rocket.color != collected.color || rocket.RocketNum < 1)
            return;

        // The counter falls when the message is handled, not when the piece lands, so the next
        // message already sees the new number.
        rocket.RocketNum--;
        var flight = new CommonCollectFlyAnimData
        {
            FlyElementName = collected.name,
            FromLocalPos = new Vector3(collected.coordinate.ToMapPosition(), 0),
            ToLocalPos = new Vector3(rocket.GetElementMidPos(rocket.coordinate) + Config.ROCKET_COLLECT_END_OFFSET, 0),
            EndScale = Config.ROCKET_COLLECT_END_SCALE,
            FlySpeed = Config.RocketFlySpeed,
            FlyMaxDuration = Config.RocketFlyDurationMax,
            FlyMinDuration = Config.RocketFlyDurationMin,
            Height = 256,
            ControlOffsetX = Config.RocketFlyControlOffsetX,
            ControlOffsetY = Config.RocketFlyControlOffsetY,
            Curve = Config.RocketFlyAnimationCurve,
        };
        bool finished = rocket.RocketNum <= 0;
        if (finished)
        {
            // The launch waits until the last piece has arrived. The sum is in seconds and is
            // divided by the length of a tick, while RocketMsgDelay is added afterwards and
            // therefore counts in ticks. With ticks of 0.02 seconds, 1.5 seconds would give 75
            // ticks plus that delay; the cast drops a fraction.
            float seconds = Config.ROCKET_FLY_DELAY + Config.ROCKET_COLLECT_END_DELAY + flight.GetFlyDuration();
            resp.Pattern(ZPatternHelper.EraseCollectRocketBig(e, (uint)(seconds / Time.FixedDeltaTime + Config.RocketMsgDelay)));
        }
        resp.Animate(flow.prefinedAnim.RocketCollectFlyAnim(rocket, flight, finished));
    }

    private static void RocketBig(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is ZEraseRocketElement rocket)
            resp.Erase(e).Pattern(ZPatternHelper.EraseRocketBig(flow.eraseMap, e.coordinate, rocket.Direction));
    }

    /// <summary>
    /// Counts a removed element that the curtain needs, and shows it flying to the curtain. The last one raises the curtain.
    /// </summary>
    private static void CurtainCollect(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // The curtain compares the name of the element, not its color and group as the rocket
        // does. The test for NeedNumber ensures that the counter passes from 1 to 0 only once.
        if (msg.ElementParam is not { } collected || e is not ZEraseCurtainElement curtain
            || curtain.TargetElement != collected.name || curtain.NeedNumber < 1)
            return;

        curtain.NeedNumber--;
        // Half a cell for each column after the first leads from the middle of the first column to
        // the middle of the curtain: width 1 adds nothing, and width 3 adds two halves, which is
        // one cell.
        const int halfCell = ZEraseDefine.CELL_SIZE / 2;
        var flight = new CommonCollectFlyAnimData
        {
            FlyElementName = collected.name,
            FromLocalPos = new Vector3(collected.coordinate.ToMapPosition(), 0),
            // The position of the counter, above the middle of the lower edge.
            ToLocalPos = new Vector3(e.coordinate.ToMapPosition() + new Vector2((curtain.Width - 1) * halfCell, 50), 0),
            EndScale = 0.6f,
            FlySpeed = Config.CurtainFlySpeed,
            FlyMaxDuration = Config.CurtainFlyDurationMax,
            FlyMinDuration = Config.CurtainFlyDurationMin,
            Height = 256,
            ControlOffsetX = Config.CurtainFlyControlOffsetX,
            ControlOffsetY = Config.CurtainFlyControlOffsetY,
            Curve = Config.CurtainFlyAnimationCurve,
        };
        bool broken = curtain.NeedNumber == 0;
        if (broken)
        {
            // The parts are all in seconds here and are converted to ticks together, so the
            // curtain stays until the flight, the broken lock and the pull have been shown.
            float seconds = Config.CURTAIN_UP_TIME + flight.GetFlyDuration() + Config.CurtainLockBrokenDelay
                + Config.CurtainRealPullDelay + Config.CurtainUnlockMatchDelay;
            resp.Pattern(ZPatternHelper.CurtainBrokenErase(e, (uint)(seconds / Time.FixedDeltaTime)));
        }
        resp.Animate(flow.prefinedAnim.CurtainFlyAnim(curtain, broken, flight));
    }

    private static void CurtainBrokenErase(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is ZEraseCurtainElement) resp.Erase(e);
    }

    /// <summary>
    /// Has the same effect as CurtainBrokenErase: a curtain is erased whatever its NeedNumber is,
    /// and other elements are left alone.
    /// </summary>
    private static void StopAllDrop(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is ZEraseCurtainElement) resp.Erase(e);
    }

    // Logs and tubes lose one cell with each hit. The flow removes only the last cell.

    private static void Loggers(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZEraseLoggerElement log) return;
        // The log is shortened first, because Shorten reads pitchNumber and the top cell as they
        // are after the hit.
        log.EraseTubeOnce();
        Shorten(log, log.pitchNumber, resp, Config.LOGGER_BODY_DELAY, Config.LOGGER_HEAD_DELAY);
        resp.Animate(flow.prefinedAnim.LoggerErase(log));
    }

    private static void MetalTube(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // Unlike a log, a tube ignores hits with a color.
        if (e is not ZEraseMetalTubeElement tube || msg.Color != 0) return;
        tube.EraseTubeOnce();
        Shorten(tube, tube.pitchNumber, resp, Config.TUBE_BODY_DELAY, Config.TUBE_HEAD_DELAY);
        resp.Animate(flow.prefinedAnim.MetalTubeErase(tube));
    }

    /// <summary>
    /// Takes the number of cells left after the hit. With 2 left, only the element at the new top
    /// is held for bodyDelay. With 0 left, the top cell and the base cell are both blocked, each
    /// for its own time.
    /// </summary>
    private static void Shorten(ZErasePitchedElement element, int left, ZEraseMsgResponse resp, uint bodyDelay, uint headDelay)
    {
        resp.Erase(element);
        if (left < 1) resp.BlockCell(element.GetTopCo(), (int)bodyDelay).BlockCell(element.coordinate, (int)headDelay);
        else resp.HoldElement(element.GetTopCo(), bodyDelay);
    }

    private static void Penguin(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) { }

    private static void PenguinJump(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZErasePenguinElement penguin) return;
        // A penguin that has no way to jump ends its round instead, and the map stays as it is.
        if (!penguin.CanJump(flow.eraseMap))
        {
            penguin.OnRoundEnd();
            return;
        }
        // The target is read once before the swap, so that the swap and OnJump work with the same
        // cell although the swap moves the penguin.
        var target = penguin.GetJumpTargetCoordinate();
        flow.AlwaysSwap(e.coordinate, target);
        penguin.OnJump(target);
    }

    /// <summary>Lets a penguin jump once for each move: the first time immediately, then at intervals.</summary>
    private static void PenguinJumpDelay(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZErasePenguinElement penguin) return;
        // ExtraMsg must hold the number of jumps as text; a missing or empty text throws a
        // FormatException.
        int jumps = ParseInt(msg.ExtraMsg);
        PenguinJump(e, msg, flow, resp);
        // With 3 jumps, the first happens above and two more are queued after one and two
        // intervals. A count of 1 or less queues nothing, but the first jump has been tried by
        // then.
        for (uint i = 1; i < jumps; i++) resp.Pattern(ZPatternHelper.PenguinJump(penguin, i * Config.ContinuousJumpIntervalSeg));
    }

    private static void Occupy(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is ZEraseOccupyElement placeholder) placeholder.OnAbsoluteErase(flow, resp);
    }
}
