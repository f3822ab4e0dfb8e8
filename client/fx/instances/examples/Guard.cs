/*
 * Makes a zombie wander inside a rectangle. Run stores the speed and the ranges and starts Loop,
 * which alternates StartIdle and StartMove, waiting for each to finish. StartMove picks the path
 * and its duration, and OnFrame moves the guard along it while currentState is Move; Enter keeps
 * that state and the animation trigger in step.
 */
using System;
using System.Collections;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace GPUInstanceRenderer;

/// <summary>A zombie that alternately stands and walks.</summary>
public class Guard : Component
{
    public enum State { Idle, Move, Attack, Death }

    private const float ShortestIdle = 0.1f, LongestIdle = 3, ActionSeconds = 3;

    public SmartZombieRenderer? smartRenderer;
    [NotAuthored] public State currentState;

    private float moveSpeed, moveTimer, moveTimeCost;
    private Vector3 moveStartPosition, moveEndPosition;
    private Vector2 moveRange, radiusRange;

    public void Run(float moveSpeed, Vector2 moveRange, Vector2 radiusRange)
    {
        this.moveSpeed = moveSpeed;
        this.moveRange = moveRange;
        this.radiusRange = radiusRange;
        StartRoutine(Loop());
    }

    public IEnumerator Loop()
    {
        while (true)
        {
            // The idle phase waits at least 0.1 seconds, which keeps this endless loop from
            // spinning when StartMove ends at once.
            yield return StartRoutine(StartIdle());
            yield return StartRoutine(StartMove());
        }
    }

    public IEnumerator StartIdle()
    {
        Enter(State.Idle, GPUInstanceRendererConst.ANIM_IDLE);
        yield return new WaitSeconds(EngineRandom.Range(ShortestIdle, LongestIdle));
    }

    public IEnumerator StartMove()
    {
        if (moveSpeed <= 0) yield break;
        (moveStartPosition, moveEndPosition) = (Transform.LocalPosition, GetRandomPosition());
        var way = moveEndPosition - moveStartPosition;
        moveTimeCost = way.Length() / moveSpeed;
        // A path of 6 units at speed 2 takes 3 seconds. A target equal to the start leaves no
        // direction to face and would make OnFrame divide by zero.
        if (moveTimeCost <= 0) yield break;
        moveTimer = 0;
        Transform.Forward = way;
        Enter(State.Move, GPUInstanceRendererConst.ANIM_WALK);
        yield return new WaitSeconds(moveTimeCost);
    }

    public IEnumerator DoAttack()
    {
        Enter(State.Attack, GPUInstanceRendererConst.ANIM_ATTACK);
        yield return new WaitSeconds(ActionSeconds);
    }

    public IEnumerator DoDeath()
    {
        Enter(State.Death, GPUInstanceRendererConst.ANIM_DEATH);
        yield return new WaitSeconds(ActionSeconds);
    }

    /// <summary>Returns a random position near the guard, inside the area.</summary>
    public Vector3 GetRandomPosition()
    {
        var way = EngineRandom.InsideUnitCircle() * EngineRandom.Range(radiusRange.X, radiusRange.Y);
        var (at, half) = (Transform.LocalPosition, moveRange / 2);
        // A guard at X 9 with an offset of 4 and a half width of 10 stops at 10. The circle's Y
        // becomes Z, because the guards walk on the ground plane.
        return new Vector3(Math.Clamp(at.X + way.X, -half.X, half.X), at.Y, Math.Clamp(at.Z + way.Y, -half.Y, half.Y));
    }

    private void Enter(State state, string trigger)
    {
        currentState = state;
        smartRenderer?.SetAnimTrigger(trigger);
    }

    private void OnFrame()
    {
        if (currentState != State.Move) return;
        moveTimer += Time.DeltaTime;
        Transform.LocalPosition = Vector3.Lerp(moveStartPosition, moveEndPosition, Math.Clamp(moveTimer / moveTimeCost, 0, 1));
    }
}
