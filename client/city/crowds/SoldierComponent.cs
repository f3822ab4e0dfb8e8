using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// A 2D soldier who walks to his firing position, fires, cheers, gathers and returns. This object is only an anchor; the model is a
/// sibling that moves relative to the direction of the soldier.
/// </summary>
public class SoldierComponent : Component
{
    public enum SoldierState { Walking, WalkingToFire, Firing, Victory, WalkingToGathering, Gathering, Return }

    // Row indices of AnimationConfig.ANIMATION_2D_STATE_MAP.
    private const int WalkAnimation = 0, FireAnimation = 1, VictoryAnimation = 4, GatherAnimation = 5, DefeatAnimation = 6;
    private const float Height = 0.24f, ReturnSeconds = 2;

    public SceneObject model = null!;
    public Vector3 firePoint, gatheringPoint;

    /// <summary>Whether the z coordinate depends on the y coordinate, so that soldiers are drawn in the correct order.</summary>
    public bool sortZ;

    [Authored] private float _moveTime = 1, _victoryTime = 2, _gathringWalkTime = 1;

    private float _targetAngle, _time;
    private Animator? _oldAnimator;
    private SpriteRendererAnimation? _animator;
    private SpriteRenderer? _spriteRender;
    private int _dirPhase, _animState;
    private SoldierState _state;
    private bool _needGathering;
    private Vector3 _start, _end;

    public SpriteRendererAnimation? Animator => _animator;
    public Animator? OldAnimator => _oldAnimator;

    /// <summary>The direction, from 0 to 7. Directions above 4 are mirrored.</summary>
    public int dirPhase => _dirPhase;
    public SoldierState State => _state;

    public void LookAt(float angle)
    {
        SetRotation(angle);
        _state = SoldierState.Walking;
        PlayAnimation(WalkAnimation);
        SetPosition(Vector3.Zero);
    }

    public void Fire() => (_state, _time) = (SoldierState.WalkingToFire, 0);

    public void Victory(bool needGathering)
    {
        _needGathering = needGathering;
        Begin(SoldierState.Victory, VictoryAnimation);
    }

    public void Return(float angle) => GoBack(angle, WalkAnimation);
    public void Lose(float angle) => GoBack(angle, DefeatAnimation);

    /// <summary>Moves the soldier aside when he is hit.</summary>
    public void Hit() =>
        model.Transform.LocalPosition = model.Transform.LocalPosition with { X = _dirPhase switch { 1 => -0.1f, 5 => -0.05f, 7 => 0.2f, _ => 0.05f } };

    private void OnCreated()
    {
        _animator = model.GetComponent<SpriteRendererAnimation>();
        if (_animator == null) _oldAnimator = model.GetComponent<Animator>();
        _spriteRender = model.GetComponent<SpriteRenderer>();
        model.Transform.SetParent(Transform.Parent);
    }

    private void OnFrame()
    {
        switch (_state)
        {
            case SoldierState.WalkingToFire:
                SetPosition(firePoint * Advance(_moveTime));
                if (_time >= _moveTime) Begin(SoldierState.Firing, FireAnimation);
                break;
            case SoldierState.Victory:
                _time += Time.DeltaTime;
                if (_time >= _victoryTime && _needGathering) Begin(SoldierState.WalkingToGathering, WalkAnimation);
                break;
            case SoldierState.WalkingToGathering:
                SetPosition(Vector3.Lerp(firePoint, gatheringPoint, Advance(_moveTime)));
                // The timer stops at the move time, so a longer walking time would never be reached.
                if (_time >= MathF.Min(_gathringWalkTime, _moveTime)) Begin(SoldierState.Gathering, GatherAnimation);
                break;
            case SoldierState.Return:
                model.Transform.LocalPosition = Vector3.Lerp(_start, _end, Advance(ReturnSeconds)) with { Z = Height };
                if (_time >= ReturnSeconds) _state = SoldierState.Walking;
                break;
        }
    }

    /// <summary>Advances the timer up to a limit, and returns its progress from 0 to 1.</summary>
    private float Advance(float limit)
    {
        _time = MathF.Min(_time + Time.DeltaTime, limit);
        return limit > 0 ? _time / limit : 1;
    }

    private void Begin(SoldierState state, int animation)
    {
        (_state, _time) = (state, 0);
        PlayAnimation(animation);
    }

    private void GoBack(float angle, int animation)
    {
        SetRotation(angle);
        Begin(SoldierState.Return, animation);
        _start = model.Transform.LocalPosition;
        _end = Turned(Transform.LocalPosition with { X = -Transform.LocalPosition.X });
    }

    private void SetRotation(float angle)
    {
        (_targetAngle, _dirPhase) = (angle, Anim2DUtil.GetStateIndex(angle));
        bool isMirrored = _dirPhase > 4;
        if (_spriteRender != null) _spriteRender.FlipX = isMirrored;
        else model.Transform.LocalScale = new Vector3(isMirrored ? -1 : 1, 1, 1);
        model.Transform.EulerAngles = new Vector3(45, 0, 0);
    }

    private void SetPosition(Vector3 point)
    {
        var place = Turned(point + Transform.LocalPosition);
        model.Transform.LocalPosition = place with { Z = sortZ ? MathF.Abs(place.Y) + Height : Height };
    }

    private Vector3 Turned(Vector3 point) => Rotation.FromEuler(0, 0, _targetAngle + 90).Rotate(point);

    private void PlayAnimation(int animation)
    {
        _animState = animation;
        string name = AnimationConfig.ANIMATION_2D_STATE_MAP[_animState][_dirPhase];
        if (_animator != null && _animator.IsRunning) _animator.SetAnimationState(name, true);
        else if (_oldAnimator != null && _oldAnimator.IsRunning) _oldAnimator.Play(name);
    }
}
