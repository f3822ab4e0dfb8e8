using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Draws what happens on the board: an operation for each event of the rules. Some return an animation, paused, and the
/// player of animations starts it; others have begun everything when they return.
/// </summary>
public partial class ZPredefinedAnim : BoardPictures
{
    private readonly ZEraseMapBoard _mapBoard;
    private ZEraseBaseBattleView? _gameUI;
    private ZEraseRuntimeData? _runtimeData;
    private ZEraseMap? _eraseMap;

    public ZPredefinedAnim(ZEraseMapBoard mapBoard) => _mapBoard = mapBoard;

    public ZAnimationPlayer player => _mapBoard.animPlayer;

    /// <summary>The page on show.</summary>
    public ZEraseMap? eraseMap => _eraseMap;

    public void Init(ZEraseBaseBattleView? ui, ZEraseRuntimeData runtime) => (_gameUI, _runtimeData) = (ui, runtime);

    public override void SetCurrentMap(ZEraseMap map) => _eraseMap = map;

    /// <summary>The element's view, shown at its cell; a new one if it has none.</summary>
    public ZEraseElementView? CreateElementView(ZEraseElement? e)
    {
        if (e?.currentCell == null || isEmptyAnim || _mapBoard.CreateElement(e) is not { } view) return null;
        view.SetVisiable(true);
        view.SetPosition(e.coordinate);
        return view;
    }

    public override void ReleaseElementView(ZEraseElement e, bool putPool)
    {
        if (isEmptyAnim) return;
        if (e.view != null) e.view.Release(putPool);
        e.view = null;
    }

    /// <summary>Plays a clip on an element and, for one that lies on top, on the piece under it.</summary>
    public void PlayAnimToAllUnderLayer(ZEraseElement top, string animName)
    {
        if (top.view != null) top.view.PlayAnimation(animName);
        for (var layer = top.layer + 1; layer < ZElementLayer.SAND; layer++)
            if (_eraseMap?.GetElement(top.coordinate, layer, ZCellShape.CENTER)?.view is { } view && view != null)
                view.PlayAnimation(animName);
    }
}
