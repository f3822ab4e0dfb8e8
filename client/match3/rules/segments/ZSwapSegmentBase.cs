/*
 * Provides the state and the steps that swap segments share. Init looks up both cells and their
 * pieces, Swap exchanges the pieces on the map, and Hold marks them and blocks the cells. LetGo
 * takes back Hold as well as the OPERATED mark from Swap, so it must run once for each Hold to
 * bring the block counts back.
 */
namespace Cinderhold;

/// <summary>Exchanges two pieces. Both cells are blocked until the segment ends.</summary>
public abstract class ZSwapSegmentBase(ETimelineSegmentType segType) : ZTimelineSegmentBase(segType)
{
    protected ZEraseFlow _eraseFlow = null!;
    protected ZCoordinate _cf;
    protected ZCoordinate _ct;
    /// <summary>
    /// The pieces are those found at Init and do not follow the cells: after Swap, _ef stands in
    /// _cellt and _et in _cellf.
    /// </summary>
    protected ZEraseElement _ef = null!;
    protected ZEraseElement _et = null!;
    protected ZEraseCell _cellf = null!;
    protected ZEraseCell _cellt = null!;

    protected void Init(ZEraseFlow flow, ZCoordinate from, ZCoordinate to, uint duration)
    {
        _segCount = duration;
        _eraseFlow = flow;
        (_cf, _ct) = (from, to);
        (_cellf, _cellt) = (flow.eraseMap.GetCell(from)!, flow.eraseMap.GetCell(to)!);
        (_ef, _et) = (_cellf.ObjectOrEmpty, _cellt.ObjectOrEmpty);
    }

    protected void Swap()
    {
        Mark(ZEraseElement.CommonIntKey.OPERATED, 1);
        _eraseFlow.eraseMap.SwapElement(_cf, _ct);
    }

    protected void Hold()
    {
        Mark(ZEraseElement.CommonIntKey.MATCHING, 1);
        _cellf.BlockCount++;
        _cellt.BlockCount++;
    }

    protected void LetGo()
    {
        Mark(ZEraseElement.CommonIntKey.MATCHING, 0);
        Mark(ZEraseElement.CommonIntKey.OPERATED, 0);
        _cellf.BlockCount--;
        _cellt.BlockCount--;
    }

    private void Mark(ZEraseElement.CommonIntKey key, int value)
    {
        _ef.SetCommonValue(key, value);
        _et.SetCommonValue(key, value);
    }

    protected void SwapAnim(bool needFx, bool checkEnd)
    {
        var (pictures, player) = (_eraseFlow.prefinedAnim, _eraseFlow.animPlayer);
        // The cells are read again here, so the pieces that stand in them now are animated, and an
        // empty cell is left out.
        if (_cellf.Object is { } first)
        {
            if (needFx) pictures.SwapEffect(first, _cf.y == _ct.y);
            player.AddAnim(pictures.Swap(first, true, checkEnd));
        }
        if (_cellt.Object is { } second) player.AddAnim(pictures.Swap(second, false, checkEnd));
    }
}
