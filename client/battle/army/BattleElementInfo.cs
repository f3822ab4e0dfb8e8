using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The parts of a figure that a battle controls.</summary>
public class BattleElementInfo : Component
{
    public Animator? ani;
    public Transform? shadow, hitEffectPos;
    [NotAuthored] public Vector3 initPos;

    /// <summary>Rotates the shadow in the opposite direction of the figure, which is given as 0 to 7.</summary>
    public void AdjustShadowDirection(int stateIndex)
    {
        if (shadow != null) shadow.LocalEulerAngles = shadow.LocalEulerAngles with { Z = -MapUtils.STATE_ADD_ROTATION[stateIndex] };
    }

    protected void OnCreated()
    {
        ani = GetComponentInChildren<Animator>();
        initPos = Transform.LocalPosition;
        DoAwake();
    }

    protected virtual void DoAwake()
    {
    }
}
