using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Places the items that the player has brought into the battle. The input stays off until it ends.</summary>
public sealed class ZPrewarPropsFillSegment() : ZTimelineSegmentBase(ETimelineSegmentType.PrewarPropsFill)
{
    private ZEraseFlow _eraseFlow = null!;
    private ZEraseRuntimeData _runtimeData = null!;

    public void Init(ZEraseFlow flow, ZEraseRuntimeData runtime, List<ZCoordinate> points, ZElementName[] names)
    {
        _segCount = ZEraseConfig.segConfig.PrewarPropsFillIntervalSeg * (uint)points.Count;
        (_eraseFlow, _runtimeData) = (flow, runtime);
        flow.PrewarPropsFill(points, names);
    }

    public override void OnSegmentEnd()
    {
        _eraseFlow.LetPlayerTouch();
        if (_runtimeData.FillItemElementNames is { Count: > 0 }) return;
        _runtimeData.FillItemState = FillItemState.FillItemDone;
        _eraseFlow.FillItem();
    }
}
