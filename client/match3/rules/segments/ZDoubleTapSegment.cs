/*
 * Plays the tap of a special piece in two stages. The trigger claims the piece by setting MATCHING
 * and OPERATED; the end spends the move, plays the double-tap pattern at the piece's coordinate
 * and puts the resulting messages on the timeline. A tap that was refused at the trigger costs no
 * move and sends no event.
 */
using GameEvents;

namespace Cinderhold;

/// <summary>Sets off a special piece that the player has tapped.</summary>
public sealed class ZDoubleTapSegment() : ZTimelineSegmentBase(ETimelineSegmentType.DoubleTap)
{
    private ZEraseFlow _eraseFlow = null!;
    private ZEraseElement _tapElement = null!;
    private bool _isTriggered;

    public void Init(ZEraseFlow flow, ZEraseElement tapElement)
    {
        _eraseFlow = flow;
        _tapElement = tapElement;
        _isTriggered = false;
    }

    public override void OnSegmentTriggered()
    {
        // The element is already being tapped or swapped, so this tap is ignored.
        if (_tapElement.GetCommonValue(ZEraseElement.CommonIntKey.OPERATED) != 0) return;
        _isTriggered = true;
        Mark(1);
    }

    public override void OnSegmentEnd()
    {
        if (!_isTriggered) return;
        _eraseFlow.runtime.DoMove();
        _eraseFlow.OnMoveChanged();
        // Both marks are cleared before the pattern is played, so Play meets the piece unmarked.
        Mark(0);

        var response = _eraseFlow.Play(ZPatternHelper.DoubleTapPattern(_tapElement.coordinate));
        _eraseFlow.InsertMsgsToTimeline(response.patterns);
        ZStableUtil.StablizeMoveDone(response, _eraseFlow);
        ZEventManager.Send(DoubleTapFinish.Create());
    }

    private void Mark(int value)
    {
        _tapElement.SetCommonValue(ZEraseElement.CommonIntKey.MATCHING, value);
        _tapElement.SetCommonValue(ZEraseElement.CommonIntKey.OPERATED, value);
    }
}
