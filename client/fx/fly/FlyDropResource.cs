using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A dropped resource. It floats up, flies to a target in an arc, and stays there.</summary>
public class FlyDropResource : Component
{
    private const float FloatSpeed = 5, TurnPerFrame = 3;

    [Authored] private Transform? _followTarget;
    /// <summary>The distance that the resource flies in each frame.</summary>
    [Authored] private float _velocity = 0.01f;
    /// <summary>The bend of the arc, over the remaining part of the distance.</summary>
    public AnimationCurve.Key[] keys =
    [
        new() { Time = 0, Value = 0 }, new() { Time = 0.2f, Value = 0.04f }, new() { Time = 0.5f, Value = 0.17f },
        new() { Time = 0.95f, Value = 1.5f }, new() { Time = 1, Value = 0 },
    ];
    private AnimationCurve? _distanceInfluence;
    private float _targetDistance;
    public float stopFollowDis = 0.005f;
    private bool _startFollow;
    private double _startTime;
    [Authored] private float _hangDurationTime = 1;
    private Vector3 _startPos;
    [Authored] private Vector3 _flyUpOffset = new(0, 0, 0.03f);
    private bool _startFly;
    private Vector3 _direction;
    private float _z, _magnitude = float.MaxValue;

    public void SetFollowTarget(Transform target)
    {
        _startTime = Time.Now;
        _distanceInfluence = new AnimationCurve(keys);
        _followTarget = target;
        _startPos = Transform.Position;
        _targetDistance = Vector3.Distance(_startPos, target.Position);
        _startFly = true;
    }

    private void OnFrame()
    {
        if (_followTarget == null) return;
        if (_startFly) FloatUp();
        if (_startFollow) Follow();
    }

    private void FloatUp()
    {
        Transform.Position = Vector3.Lerp(Transform.Position, _startPos + _flyUpOffset, Math.Clamp(Time.DeltaTime * FloatSpeed, 0, 1));
        Transform.Rotate(new Vector3(0, 0, TurnPerFrame), ownAxes: false);
        if (Time.Now - _startTime <= _hangDurationTime) return;
        (_startFollow, _startFly) = (true, false);
        _targetDistance = Vector3.Distance(Transform.Position, _followTarget!.Position);
    }

    private void Follow()
    {
        var way = _followTarget!.Position - Transform.Position;
        _magnitude = way.Length();
        if (_magnitude < stopFollowDis)
        {
            Transform.SetParent(_followTarget);
            Transform.LocalPosition = Vector3.Zero;
            _startFollow = false;
            return;
        }
        _z = _distanceInfluence!.Evaluate(Math.Clamp(_magnitude / _targetDistance, 0, 1));
        _direction = way / _magnitude;
        _direction.Z -= _z;
        Transform.Position += _velocity * _direction;
    }
}
