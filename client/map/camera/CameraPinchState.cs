using ZAD.Framework.FSM;

namespace Cinderhold;

/// <summary>The state in which the player zooms with two fingers or the mouse wheel.</summary>
internal sealed class CameraPinchState : CameraStateBase
{
    public override int id => CameraConst.PinchState;

    public override void OnEnter(StateMachine sm, int prevStateId) => ContextOf(sm).DoPinch();
    public override void Execute(StateMachine sm) => ContextOf(sm).DoPinch();
    public override void OnExit(StateMachine sm) => ContextOf(sm).pinchNew = false;
}
