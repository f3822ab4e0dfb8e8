using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework.Map;

namespace ZAD.Game.Map.City;

// Being selected and being moved. Scripts decide which tiles a building may move to.
public abstract partial class AbstractBuildingEntity
{
    protected const float SelectedGlow = 1.2f;

    protected TweenSequence? _selectSequence;

    private Vector2Int _posBeforeMove, _tmpMovingPos = _nowhere;
    private bool _moveStart;

    public bool selected { get; set; }
    public bool isMoving { get; set; }

    public void Select()
    {
        if (selected) return;
        OnSelect();
        selected = true;
    }

    public void DeSelect()
    {
        if (!selected) return;
        OnDeSelect();
        selected = false;
    }

    public virtual void OnSelect()
    {
        NewSelectSequence().Append(transform.TweenLocalZ(position.Z + 0.001f, 0.5f)).WithLoops(-1, LoopKind.Yoyo);
        MainComponent?.PlaySelectedEffect(SelectedGlow, -1);
    }

    public virtual void OnDeSelect()
    {
        _selectSequence?.Rewind();
        StopSelection();
    }

    public virtual void ResetSelect()
    {
        selected = false;
        StopSelection();
    }

    public void MoveTo(Vector2Int tile)
    {
        if (!_moveStart)
        {
            _moveStart = true;
            DoOnMoveStart();
        }

        if (tile == _tmpMovingPos) return;
        _tmpMovingPos = tile;
        isMoving = true;
        gridPos = tile;
        DoOnMoving();
    }

    public void ConfirmMove()
    {
        if (EndMove()) DoOnMoveConfirm();
    }

    public void CancelMove()
    {
        if (EndMove()) DoOnMoveCancel();
    }

    public virtual void DoOnMoveStart() => _posBeforeMove = gridPos;

    public virtual void DoOnMoving()
    {
    }

    public virtual void DoOnMoveConfirm() => RefreshComponent(MapEntityComponentType.BUILDING_MOVE_EFFECT_COMPONENT, null);

    public virtual void DoOnMoveCancel() => gridPos = _posBeforeMove;

    protected TweenSequence NewSelectSequence()
    {
        _selectSequence?.Kill();
        return _selectSequence = Tweens.Sequence().WithLink(gameObject);
    }

    private void StopSelection()
    {
        _selectSequence?.Kill();
        _selectSequence = null;
        MainComponent?.StopSelectEffect();
    }

    // The last target is forgotten, or the next move could not begin with that same tile.
    private bool EndMove()
    {
        bool wasMoving = _moveStart;
        (_moveStart, isMoving, _tmpMovingPos) = (false, false, _nowhere);
        return wasMoving;
    }
}
