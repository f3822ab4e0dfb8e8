using ZAD.Framework.FSM;

namespace Cinderhold;

/// <summary>A state of the map camera.</summary>
internal abstract class CameraStateBase : State
{
    protected static CameraContext ContextOf(StateMachine sm) => sm.Blackboard.GetData<CameraContext>(CameraConst.CAMERA_CONTEXT)!;
}
