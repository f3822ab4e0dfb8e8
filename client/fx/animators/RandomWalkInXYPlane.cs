using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// A state in which the figure walks from its parent's origin to a random point and back, facing the direction of its movement.
/// </summary>
public class RandomWalkInXYPlane : RandomNextState
{
    private const float LateFrame = 0.033f, DegreesToRadians = 0.017453292f;

    public float walkTime = 1, walkRange = 1, walkSpeed = 1;
    /// <summary>The speed in degrees per second.</summary>
    public float turnSpeed = 45;

    private Vector3 _forward = new(0, -1, 0), _nextDestination;
    private float _curRotZ, _nextRotZ;
    private Transform _transform = null!;

    public override void OnStateEnter(Animator animator, AnimatorStateInfo state, int layer)
    {
        _transform = animator.Transform;
        Begin(animator, state, walkTime);
        turnSpeed = Math.Abs(turnSpeed);
        float z = _transform.LocalEulerAngles.Z;
        _forward = new Vector3(MathF.Cos((z - 90) * DegreesToRadians), MathF.Sin((z - 90) * DegreesToRadians), 0);
        _curRotZ = _nextRotZ = z;
        ChooseDestination();
    }

    public override void OnStateUpdate(Animator animator, AnimatorStateInfo state, int layer)
    {
        if (IsOver)
        {
            Leave(animator);
            return;
        }
        float seconds = Time.SmoothDeltaTime < 0 ? LateFrame : Time.SmoothDeltaTime, step = walkSpeed * seconds;
        var place = _transform.LocalPosition;
        if (Vector2.DistanceSquared(place.XY(), _nextDestination.XY()) < step * step)
        {
            Turn(_nextRotZ);
            _transform.LocalPosition = _nextDestination;
            ChooseDestination();
            return;
        }
        if (_nextRotZ != _curRotZ) Turn(_curRotZ + Math.Clamp(_nextRotZ - _curRotZ, -turnSpeed * seconds, turnSpeed * seconds));
        _transform.LocalPosition = place + new Vector3(_forward.XY() * step, 0);
    }

    private void ChooseDestination()
    {
        (_curRotZ, _nextRotZ) = (_curRotZ % 360, _nextRotZ % 360);
        var (before, place) = (_forward, _transform.LocalPosition);
        if (place.X != 0 || place.Y != 0)
        {
            _nextDestination = new Vector3(0, 0, _nextDestination.Z);
            _forward = Vector3.Normalize(_nextDestination - place with { Z = _nextDestination.Z });
        }
        else
        {
            float angle = EngineRandom.Value * 2 * MathF.PI;
            _forward = new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0);
            _nextDestination = new Vector3(_forward.XY() * walkRange, place.Z);
        }
        _nextRotZ = _curRotZ + Rotation.SignedAngle(before.XY(), _forward.XY());
    }

    private void Turn(float z)
    {
        _curRotZ = z;
        _transform.LocalEulerAngles = _transform.LocalEulerAngles with { Z = z };
    }
}
