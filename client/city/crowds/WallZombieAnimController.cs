/*
 * Runs a zombie as a state machine in OnLateFrame: a state that differs from _lastState is first
 * set up by Enter, and then the switch moves the zombie, lets it attack or draws the next state.
 * Other code may assign state at any time, and it takes effect in the next late frame. Setting
 * _lastState to Invalid makes Enter run again even if the same state is drawn twice.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A zombie at the wall. It randomly stands, wanders, or walks to the wall and attacks it.</summary>
public class WallZombieAnimController : Component
{
    private const string IdleClip = "idle", WalkClip = "walk";

    public MeshRenderer? meshRenderer;
    public BakedFigure? meshAnimation;
    public WallSurroundZombieSpwan? spawner;

    /// <summary>The limits in seconds for the time that the zombie stands or attacks.</summary>
    public float maxWalkStartInterval = 3, minWalkStartInterval = 10;

    /// <summary>The speed in units per second.</summary>
    public float speed;
    public Vector3 standRot;
    public WallZombieState state;
    public Transform? trans;
    public string attackAnimParam = "attack";

    /// <summary>Whether the zombie automatically changes its state after standing or attacking.</summary>
    public bool idleAutoWalk = true, attackAutoWalk = true;

    /// <summary>The time of the hit as a fraction of the attack clip.</summary>
    public float attackAtNormalizedTime = 0.5f;

    private readonly MaterialPropertyBlock _block = new();
    private WallZombieState _lastState = WallZombieState.Wander;
    private double _standStartTime;
    private float _autoWalkIntervel, _attackTime, _attackLength;
    private bool _isAttacking, _attackEventSent;
    private Vector3 _walkToPos;
    private string? _currentAnimation;

    private bool IsIntervalOver => Time.Now - _standStartTime >= _autoWalkIntervel;

    /// <summary>
    /// The spawner field must be set before this call, or the zombie keeps its position.
    /// WallSurroundZombieSpwan then replaces the Idle state with its own.
    /// </summary>
    public void StartAnim()
    {
        if (trans == null) return;
        ResetToNewBornPosition();
        state = WallZombieState.Idle;
    }

    public void ResetToNewBornPosition()
    {
        if (trans != null && spawner != null) trans.LocalPosition = Shamble.RandomSpot(spawner.newBornMinPosAttack, spawner.newBornMaxPosAttack, 0);
        // Forces the current state to be entered again, so that a walk gets a new target and an
        // attack starts with a new approach.
        _lastState = WallZombieState.Invalid;
    }

    /// <summary>Shakes the parts of the wall in front of the zombie.</summary>
    public void SendAttackEvent()
    {
        if (spawner == null || trans == null) return;
        for (int i = 0; i < Math.Min(spawner.tweenPositions.Count, spawner.wallAttackedInfos.Count); i++)
        {
            var (piece, tween) = (spawner.wallAttackedInfos[i], spawner.tweenPositions[i]);
            float along = piece.xBound ? trans.LocalPosition.X : trans.LocalPosition.Y;
            // The left limit is included and the right one is not, so a zombie exactly on the
            // border of two adjoining ranges shakes only one part.
            if (tween == null || along < piece.leftRange || along >= piece.rightRange) continue;
            tween.ResetToBeginning();
            tween.PlayForward();
        }
    }

    public void Play(string name, float speed = 1, float normalizedTime = 0)
    {
        // Callers repeat the same name in every frame, and this check keeps the clip from
        // restarting. A new speed or start time for the current clip is therefore ignored too.
        if (meshAnimation == null || meshRenderer == null || name == _currentAnimation) return;
        meshAnimation.Play(meshRenderer, _block, name, speed, normalizedTime);
        _currentAnimation = name;
    }

    private void OnCreated()
    {
        if (trans == null) trans = Transform;
        state = WallZombieState.Wander;
        if (meshAnimation != null && meshRenderer != null) meshAnimation.Dress(meshRenderer);
    }

    private void OnLateFrame()
    {
        if (trans == null) return;
        // Follows the position in the attack clip and returns to 0 when the next step would reach
        // its length. If the length is 0 it stays at 0, and no hit is sent.
        _attackTime = _isAttacking && _attackTime + Time.DeltaTime < _attackLength ? _attackTime + Time.DeltaTime : 0;
        if (state != _lastState) Enter(trans);
        switch (state)
        {
            // Once the attack has begun, Walk is no longer called; until then, each frame moves
            // the zombie closer.
            case WallZombieState.Attack when _isAttacking || !Walk(trans):
                Attack(trans);
                break;
            case WallZombieState.Idle when idleAutoWalk && IsIntervalOver:
            case WallZombieState.Wander when !Walk(trans):
                ChooseNextState();
                break;
        }
    }

    private void Enter(Transform walker)
    {
        (_lastState, _isAttacking) = (state, false);
        if (state == WallZombieState.Attack) StartAttack(walker);
        else if (state == WallZombieState.Idle) StartStand(walker);
        else if (state == WallZombieState.Wander) StartWalk(walker);
    }

    private void ChooseNextState()
    {
        _lastState = WallZombieState.Invalid;
        // The upper limit is exclusive: 0 and 1 give Idle, 2 to 7 Wander, 8 and 9 Attack, so 20,
        // 60 and 20 percent.
        state = EngineRandom.Range(0, 10) switch { <= 1 => WallZombieState.Idle, >= 8 => WallZombieState.Attack, _ => WallZombieState.Wander };
    }

    private void StartStand(Transform walker)
    {
        _standStartTime = Time.Now;
        Play(IdleClip);
        walker.LocalEulerAngles = standRot;
        // The field named max is passed as the lower limit, so by default the zombie stands for 3
        // to 10 seconds.
        _autoWalkIntervel = EngineRandom.Range(maxWalkStartInterval, minWalkStartInterval);
    }

    private void StartWalk(Transform walker)
    {
        Play(WalkClip);
        if (spawner == null) return;
        _walkToPos = Shamble.RandomSpot(spawner.minPos, spawner.maxPos, 0);
        Shamble.Face(walker, _walkToPos, Vector3.UnitZ);
    }

    private void StartAttack(Transform walker)
    {
        // The length is measured once, so a later change of attackAnimParam does not update it.
        if (_attackLength == 0 && meshAnimation != null) _attackLength = meshAnimation.LengthOf(attackAnimParam);
        if (spawner == null) return;
        _walkToPos = Shamble.RandomSpot(spawner.minPosAttack, spawner.maxPosAttack, 0);
        _autoWalkIntervel = EngineRandom.Range(maxWalkStartInterval, minWalkStartInterval);
        // Next to the target there is no useful direction to face, so the standing rotation is
        // used.
        if (walker.LocalPosition.Near(_walkToPos)) walker.LocalEulerAngles = standRot;
        else Shamble.Face(walker, _walkToPos, Shamble.UpOf(walker));
    }

    /// <summary>Moves the zombie. Returns false when it has arrived.</summary>
    private bool Walk(Transform walker)
    {
        if (!Shamble.Step(walker, _walkToPos, speed)) return false;
        Play(WalkClip);
        return true;
    }

    private void Attack(Transform walker)
    {
        // The first call after arrival only turns the zombie and starts the interval, so the time
        // spent walking does not count towards it.
        if (!_isAttacking)
        {
            _standStartTime = Time.Now;
            _isAttacking = true;
            walker.LocalEulerAngles = standRot;
            return;
        }
        if (attackAutoWalk && IsIntervalOver) ChooseNextState();
        bool hasLanded = _attackTime > attackAtNormalizedTime * _attackLength;
        // Sends one hit per pass of the clip. With a clip of 2 seconds and a fraction of 0.5, the
        // hit comes in the first frame after 1 second; _attackEventSent then blocks others until
        // _attackTime has wrapped to 0.
        if (hasLanded && !_attackEventSent) SendAttackEvent();
        _attackEventSent = hasLanded;
        Play(attackAnimParam);
    }
}
