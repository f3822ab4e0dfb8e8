/*
 * Spends one bonus turn on a given cell. Init blocks the cell and marks its piece at once, the
 * trigger plays the bonus pattern there and counts the turn, and the end takes back the block and
 * the mark.
 */
namespace Cinderhold;

/// <summary>Turns a piece into a special piece in the bonus, for one of the remaining moves.</summary>
public sealed class ZMagicTurnSegment() : ZTimelineSegmentBase(ETimelineSegmentType.MagicTurn)
{
    private const uint Duration = 60;

    private ZEraseFlow _eraseFlow = null!;
    private ZCoordinate _turnCoordinate;
    private ZEraseCell? _turnCell;
    private ZEraseElement? _turnElement;

    public void Init(ZEraseFlow flow, ZCoordinate co)
    {
        _segCount = Duration;
        _eraseFlow = flow;
        _turnCoordinate = co;
        _turnCell = flow.eraseMap.GetCell(co);
        // The end clears the mark on this piece, whatever the cell holds by then.
        _turnElement = _turnCell?.Object;
        if (_turnCell != null) _turnCell.BlockCount++;
        _turnElement?.SetCommonValue(ZEraseElement.CommonIntKey.MATCHING, 1);
    }

    public override void OnSegmentTriggered()
    {
        _eraseFlow.Play(ZPatternHelper.BonusTime([_turnCoordinate]));
        _eraseFlow.runtime.DoBonusOnce();
    }

    public override void OnSegmentEnd()
    {
        if (_turnCell != null) _turnCell.BlockCount--;
        _turnElement?.SetCommonValue(ZEraseElement.CommonIntKey.MATCHING, 0);
    }
}
