using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework.FSM;

namespace Cinderhold;

/// <summary>The state in which a finger drags the map. The map position under the finger stays under the finger.</summary>
internal sealed class CameraSwipeState : CameraStateBase
{
    private Vector2 _previousGesturePos;

    // The target is not limited to the map: after dragging past an edge, the finger must move back by the same distance before the
    // map follows.
    private Vector3 _dragTarget;

    public override int id => CameraConst.SwipeState;

    public override void OnEnter(StateMachine sm, int prevStateId)
    {
        var context = ContextOf(sm);
        (_previousGesturePos, _dragTarget) = (context.curGesturePos, context.position);
        context.onMapDrag?.Invoke(true);
    }

    public override void Execute(StateMachine sm)
    {
        var context = ContextOf(sm);
        _dragTarget -= new Vector3(FingerStep(context), 0);
        context.position = _dragTarget;
        _previousGesturePos = context.curGesturePos;
        context.BoundsChecking();
    }

    public override void OnExit(StateMachine sm)
    {
        var context = ContextOf(sm);
        var step = -FingerStep(context);
        if (context.deltaTime > 0 && step.Length() / context.deltaTime is > 0 and var speed)
        {
            context.continueScroll = true;
            var glide = context.scrollMoveContext;
            glide.startPos = Vector2.Normalize(step);
            glide.currentTime = speed;
            glide.totalTime = Time.Now;
        }
        context.onMapDrag?.Invoke(false);
    }

    /// <summary>Returns the movement of the finger on the map since the last update.</summary>
    private Vector2 FingerStep(CameraContext context) =>
        CameraUtil.GetWorldPos(context.mainCamera, context.curGesturePos, true).XY()
        - CameraUtil.GetWorldPos(context.mainCamera, _previousGesturePos, true).XY();
}
