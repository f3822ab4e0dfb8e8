/*
 * Sets off the special pieces on the board one after another. Init picks and marks a piece, the
 * trigger plays it, and the end clears the mark and adds the next segment, which searches again.
 * The chain stops when Init finds nothing, since the end then adds no successor.
 */
namespace Cinderhold;

/// <summary>Sets off the next special piece in the bonus, and adds a segment for the following one.</summary>
public sealed class ZMagicExploreSegment() : ZTimelineSegmentBase(ETimelineSegmentType.MagicExplore)
{
    private ZEraseFlow _eraseFlow = null!;
    private ZEraseElement? _exploreElement;

    public void Init(ZEraseFlow flow)
    {
        _segCount = ZEraseConfig.segConfig.BONUS_MODE_EXPLORE_INTERVAL;
        _eraseFlow = flow;
        _exploreElement = FindNext(flow.eraseMap);
        _exploreElement?.SetCommonValue(ZEraseElement.CommonIntKey.MATCHING, 1);
    }

    /// <summary>
    /// Searches column by column from x = 0, so a piece at (0, 5) is taken before one at (1, 0).
    /// Pieces in frozen cells and pieces already marked MATCHING are passed over.
    /// </summary>
    private static ZEraseElement? FindNext(ZEraseMap map)
    {
        for (int x = 0; x < map.width; x++)
            for (int y = 0; y < map.height; y++)
                if (map.GetCell(x, y) is { isFrozen: false, Object: { } element } && ZEraseDefine.IsSpecialElement(element.group) &&
                    element.GetCommonValue(ZEraseElement.CommonIntKey.MATCHING) == 0)
                    return element;
        return null;
    }

    public override void OnSegmentTriggered()
    {
        if (_exploreElement != null)
            _eraseFlow.InsertMsgsToTimeline(_eraseFlow.Play(ZPatternHelper.BonusTime([_exploreElement.coordinate])).patterns);
    }

    public override void OnSegmentEnd()
    {
        if (_exploreElement == null) return;
        _exploreElement.SetCommonValue(ZEraseElement.CommonIntKey.MATCHING, 0);
        _eraseFlow.timeline.InsertMagicExploreSegment(_eraseFlow);
    }
}
