using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A 2D figure of a scripted battle, whose shots are shown while it attacks.</summary>
public class GuideBattleElementInfo : Component
{
    public Animator? ani;
    public ParticleSystem? bullet;

    public void OnFire()
    {
        if (bullet != null) bullet.Play();
    }

    public void Initialize(Vector3 velocity, Vector3 force)
    {
        if (bullet != null) (bullet.Velocity, bullet.Force) = (velocity, force);
    }

    /// <summary>Plays a state on the first layer of the animator. The last two arguments are not used.</summary>
    public void Play(MapArmyBodyState bodyState, int stateIndex, int layer, float normlizedTime)
    {
        if (bullet != null) UITools.SetActiveVirtual(bullet.SceneObject, bodyState == MapArmyBodyState.Attack);
        if (ani != null && bodyState != MapArmyBodyState.Invalid) ani.Play(AnimationConfig.ANIMATION_2D_STATE_MAP[(int)bodyState][stateIndex]);
    }
}
