using ZAD.Framework.FSM;

namespace Cinderhold;

/// <summary>Two fingers, or the wheel, zoom the camera.</summary>
internal sealed class CameraPinchState : CameraStateBase
{
    public override int id => CameraConst.PinchState;

    public override void OnEnter(StateMachine sm, int prevStateId) => ContextOf(sm).DoPinch();
    public override void Execute(StateMachine sm) => ContextOf(sm).DoPinch();
    public override void OnExit(StateMachine sm) => ContextOf(sm).pinchNew = false;
}
