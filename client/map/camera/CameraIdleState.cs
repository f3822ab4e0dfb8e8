using System;
using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework.FSM;

namespace Cinderhold;

/// <summary>The state in which the camera rests or is still moving after a swipe.</summary>
internal sealed class CameraIdleState : CameraStateBase
{
    private double _startTime, _lastTime;
    private float _speed, _duration;
    private Vector2 _direction;

    public override int id => CameraConst.IdleState;

    public override void OnEnter(StateMachine sm, int prevStateId)
    {
        var context = ContextOf(sm);
        // After a zoom or a flight, the speed of the swipe that it interrupted no longer counts.
        if (prevStateId != CameraConst.SwipeState) context.continueScroll = false;
        if (!context.continueScroll) return;
        var glide = context.scrollMoveContext;
        _startTime = _lastTime = glide.totalTime;
        _speed = glide.currentTime;
        _direction = glide.startPos;
        _duration = context.cameraConfig.DAMPING_TIME;
    }

    public override void Execute(StateMachine sm)
    {
        var context = ContextOf(sm);
        if (context.continueScroll) Glide(context);
        context.BoundsChecking();
    }

    public override void OnExit(StateMachine sm) => ContextOf(sm).continueScroll = false;

    private void Glide(CameraContext context)
    {
        double now = Time.Now;
        float seconds = (float)(now - _lastTime), left = 1 - Math.Clamp((float)(now - _startTime) / _duration, 0, _duration);
        _lastTime = now;
        context.position += new Vector3(_direction * (seconds * _speed * left * left), 0);
        if (_lastTime > _startTime + _duration) context.continueScroll = false;
    }
}
