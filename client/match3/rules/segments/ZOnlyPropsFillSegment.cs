/*
 * Calls PrewarPropsFill in Init, not at the trigger; the duration is one interval per point, so
 * three points take three intervals.
 */
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Places the items that a move has earned.</summary>
public sealed class ZOnlyPropsFillSegment() : ZTimelineSegmentBase(ETimelineSegmentType.OnlyPropsFill)
{
    public void Init(ZEraseFlow flow, List<ZCoordinate> points, ZElementName[] names)
    {
        _segCount = ZEraseConfig.segConfig.PrewarPropsFillIntervalSeg * (uint)points.Count;
        flow.PrewarPropsFill(points, names);
    }
}
