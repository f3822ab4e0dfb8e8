using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Draws what happens on the board.</summary>
public class ZPredefinedAnim(ZEraseMapBoard mapBoard) : BoardPictures
{
    private ZEraseMap? _eraseMap;

    public ZEraseMapBoard MapBoard { get; } = mapBoard;

    /// <summary>The page on show.</summary>
    public ZEraseMap? eraseMap => _eraseMap;

    public void Init(ZEraseBaseBattleView? ui, ZEraseRuntimeData runtime)
    {
    }

    /// <summary>Shows an effect at a cell for some seconds.</summary>
    public void FxWithDuration(string fxName, ZCoordinate co, float duration, float delay, Action<SceneObject>? onBegin, Action<SceneObject>? onFinish,
        Transform? parent, bool reGet, bool isAutoRecycle, float startScale, float rotateZ)
    {
    }

    public IEraseAnim? Disappear(ZEraseElementView view, float duration) => null;

    public override void SetCurrentMap(ZEraseMap map) => _eraseMap = map;
}
