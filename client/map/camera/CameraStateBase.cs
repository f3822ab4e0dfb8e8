using ZAD.Framework.FSM;

namespace Cinderhold;

/// <summary>The base of the map camera's states.</summary>
internal abstract class CameraStateBase : State
{
    protected static CameraContext ContextOf(StateMachine sm) => sm.Blackboard.GetData<CameraContext>(CameraConst.CAMERA_CONTEXT)!;
}
