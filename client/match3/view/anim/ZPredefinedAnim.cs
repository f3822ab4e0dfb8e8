using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Implements the board's animations, with a method for each event of the rules. A returned animation is paused until the animation
/// player starts it; a method without a result starts its animation itself.
/// </summary>
public partial class ZPredefinedAnim : BoardPictures
{
    private readonly ZEraseMapBoard _mapBoard;
    private ZEraseBaseBattleView? _gameUI;
    private ZEraseRuntimeData? _runtimeData;
    private ZEraseMap? _eraseMap;

    public ZPredefinedAnim(ZEraseMapBoard mapBoard) => _mapBoard = mapBoard;

    public ZAnimationPlayer player => _mapBoard.animPlayer;

    /// <summary>The map of the page that is shown.</summary>
    public ZEraseMap? eraseMap => _eraseMap;

    public void Init(ZEraseBaseBattleView? ui, ZEraseRuntimeData runtime) => (_gameUI, _runtimeData) = (ui, runtime);

    public override void SetCurrentMap(ZEraseMap map) => _eraseMap = map;

    /// <summary>Returns the element's view, placed on its cell. Creates the view if there is none.</summary>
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

    /// <summary>Plays an animation clip on an element and on the elements below it in the same cell, but not on the sand.</summary>
    public void PlayAnimToAllUnderLayer(ZEraseElement top, string animName)
    {
        if (top.view != null) top.view.PlayAnimation(animName);
        for (var layer = top.layer + 1; layer < ZElementLayer.SAND; layer++)
            if (_eraseMap?.GetElement(top.coordinate, layer, ZCellShape.CENTER)?.view is { } view && view != null)
                view.PlayAnimation(animName);
    }
}
