using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework.Map;

namespace ZAD.Game.Map.City;

// The selection and the movement of a building. The scripts decide to which tiles it can be moved.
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

    // Ends a movement. The last target must be reset, since the next movement could not start with the same tile otherwise.
    private bool EndMove()
    {
        bool wasMoving = _moveStart;
        _moveStart = false;
        isMoving = false;
        _tmpMovingPos = _nowhere;
        return wasMoving;
    }
}
