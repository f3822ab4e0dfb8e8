/*
 * Lets the rules schedule work without touching the heaps of the timeline. Each method fills a
 * segment through Init before InsertTimelineSeg sets its countdown and pushes it, because the heap
 * sorts by that countdown. Tick later starts the segment, ends it and returns it to the pool. A
 * countdown of 0 means the next start phase: still the same tick when called from an end method,
 * otherwise the following one. StartTimeline replaces the heaps, so segments inserted before it
 * are lost.
 */
using System;
using System.Collections.Generic;

namespace Cinderhold;

// Takes segments from the pool, initializes them and adds them to the timeline.
public sealed partial class ZTimelineExecutor
{
    public void InsertSwapSegment(ZEraseFlow flow, ZCoordinate from, ZCoordinate to)
    {
        var segment = ZErasePool.Instance.Get<ZSwapSegment>();
        segment.Init(flow, from, to);
        InsertTimelineSeg(segment, 0);
    }

    public void InsertSwapNoActionSegment(ZEraseFlow flow, ZCoordinate from, ZCoordinate to)
    {
        var segment = ZErasePool.Instance.Get<ZSwapNoActionSegment>();
        segment.Init(flow, from, to);
        InsertTimelineSeg(segment, 0);
    }

    /// <summary>
    /// StablizeMoveDone inserts this after the reactions to a move, but the call order does not
    /// decide which starts first: segments due in the same tick are sorted by SegType.
    /// </summary>
    public void InsertSwapDoneSegment(ZEraseFlow flow)
    {
        var segment = ZErasePool.Instance.Get<ZSwapDoneSegment>();
        segment.Init(flow);
        InsertTimelineSeg(segment, 0);
    }

    public void InsertDoubleTapSegment(ZEraseFlow flow, ZEraseElement tapElement)
    {
        var segment = ZErasePool.Instance.Get<ZDoubleTapSegment>();
        segment.Init(flow, tapElement);
        InsertTimelineSeg(segment, 0);
    }

    public void InsertDropSegment(ZEraseFlow flow)
    {
        var segment = ZErasePool.Instance.Get<ZDropSegment>();
        segment.Init(flow);
        InsertTimelineSeg(segment, 0);
    }

    /// <summary>
    /// The message brings its own delay: DelayFrame becomes the countdown to the start.
    /// </summary>
    public void InsertMatchSegment(ZEraseFlow flow, ZEraseMsg message, Action? onTrigger)
    {
        var segment = ZErasePool.Instance.Get<ZMatchSegment>();
        segment.Init(flow, message, onTrigger);
        InsertTimelineSeg(segment, message.DelayFrame);
    }

    /// <summary>Adds a segment for several messages. The first message defines its delay, its duration and the blocked cells.</summary>
    public void InsertMatchSegment(ZEraseFlow flow, IReadOnlyList<ZEraseMsg> messages, Action? onTrigger)
    {
        var segment = ZErasePool.Instance.Get<ZMatchSegment>();
        segment.Init(flow, messages, onTrigger);
        // The list must not be empty, or reading the first message throws. The delays of the other
        // messages are not looked at here.
        InsertTimelineSeg(segment, messages[0].DelayFrame);
    }

    /// <summary>
    /// The list may be empty: ShuffleAnimation passes one for a cell that can be shuffled but holds
    /// no piece.
    /// </summary>
    public void InsertAnimSegment(ZEraseFlow flow, List<IEraseAnim> anims)
    {
        var segment = ZErasePool.Instance.Get<ZAnimSegment>();
        segment.Init(flow, anims);
        InsertTimelineSeg(segment, 0);
    }

    public void InsertBlockOperationSegment(ZEraseFlow flow, uint duration)
    {
        var segment = ZErasePool.Instance.Get<ZBlockOperationSegment>();
        segment.Init(flow, duration);
        InsertTimelineSeg(segment, 0);
    }

    /// <summary>
    /// The countdown runs before the start, and the duration is handed to Init. Both are uint, so
    /// the compiler does not notice if a caller swaps them.
    /// </summary>
    public void InsertCellBlockSegment(ZEraseFlow flow, ZCoordinate co, uint duration, uint countdown)
    {
        var segment = ZErasePool.Instance.Get<ZCellBlockSegment>();
        segment.Init(flow, co, duration);
        InsertTimelineSeg(segment, countdown);
    }

    public void InsertMagicExploreSegment(ZEraseFlow flow)
    {
        var segment = ZErasePool.Instance.Get<ZMagicExploreSegment>();
        segment.Init(flow);
        InsertTimelineSeg(segment, 0);
    }

    /// <summary>
    /// SettlementBonus passes delays of 0, 9, 18 and so on. Countdowns are lowered before they are
    /// checked, so 0 and 1 start in the same tick, and the second piece follows the first after 8
    /// ticks, the later ones after 9.
    /// </summary>
    public void InsertMagicTurnSegment(ZEraseFlow flow, ZCoordinate co, uint delay)
    {
        var segment = ZErasePool.Instance.Get<ZMagicTurnSegment>();
        segment.Init(flow, co);
        InsertTimelineSeg(segment, delay);
    }

    public void InsertNextTickSegment(ZEraseFlow flow, Action? callback)
    {
        var segment = ZErasePool.Instance.Get<ZNextTickSegment>();
        segment.Init(flow, callback);
        InsertTimelineSeg(segment, 0);
    }

    public void InsertRocketTargetSegment(ZEraseFlow flow, ZCoordinate co, uint duration)
    {
        var segment = ZErasePool.Instance.Get<ZRocketTargetSegment>();
        segment.Init(flow, co, duration);
        InsertTimelineSeg(segment, 0);
    }

    public void InsertPrewarPropsFillSegment(ZEraseFlow flow, ZEraseRuntimeData runtime, List<ZCoordinate> points, ZElementName[] names)
    {
        var segment = ZErasePool.Instance.Get<ZPrewarPropsFillSegment>();
        segment.Init(flow, runtime, points, names);
        InsertTimelineSeg(segment, 0);
    }

    public void InsertOnlyPropsFillSegment(ZEraseFlow flow, ZEraseRuntimeData runtime, List<ZCoordinate> points, ZElementName[] names)
    {
        var segment = ZErasePool.Instance.Get<ZOnlyPropsFillSegment>();
        segment.Init(flow, points, names);
        InsertTimelineSeg(segment, 0);
    }
}
