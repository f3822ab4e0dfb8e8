using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Puts on the board what the player earned with a move.</summary>
public sealed class ZOnlyPropsFillSegment() : ZTimelineSegmentBase(ETimelineSegmentType.OnlyPropsFill)
{
    public void Init(ZEraseFlow flow, List<ZCoordinate> points, ZElementName[] names)
    {
        _segCount = ZEraseConfig.segConfig.PrewarPropsFillIntervalSeg * (uint)points.Count;
        flow.PrewarPropsFill(points, names);
    }
}
