/*
 * Holds a batch of animations until the segment triggers, then hands them to the flow's player.
 */
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Passes animations to the player.</summary>
public sealed class ZAnimSegment() : ZTimelineSegmentBase(ETimelineSegmentType.Anims)
{
    private ZEraseFlow _eraseFlow = null!;
    private IEraseAnim[]? _anims;

    public void Init(ZEraseFlow flow, List<IEraseAnim> anims)
    {
        _eraseFlow = flow;
        // Copied, so the caller can clear its list before the trigger.
        _anims = [.. anims];
    }

    public override void OnSegmentTriggered() => _eraseFlow.animPlayer.AddAnim(_anims);

    public override void Reuse()
    {
        base.Reuse();
        _anims = null;
    }
}
