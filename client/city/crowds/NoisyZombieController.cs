/*
 * Shows one figure of a crowd through the display that its animateType selects: sprite clips
 * looked up by state and direction for 2D, or triggers sent to a SmartZombieRenderer otherwise.
 * The constructor looks for that display once. SetAnimationState, a 2D turn and showing an
 * instanced figure then all end in Play, which picks the clip from the stored state.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A figure of a marching crowd.</summary>
public class NoisyZombieController
{
    private readonly Battle2DElementInfo? _info;
    private readonly SmartZombieRenderer? _renderer;
    private int _animationState = NoisyZombieComponent.NoState, _2DMoveDir;

    public NoisyZombieController(NoisyZombieComponent holder, Transform tranZombie, Vector3 relativePosition)
    {
        this.holder = holder;
        animateType = holder.noisyZombieAnimate;
        this.tranZombie = tranZombie;
        this.relativePosition = relativePosition;
        if (animateType == NoisyZombieAnimateType.NZA_2D) _info = tranZombie.GetComponentInChildren<Battle2DElementInfo>(true);
        else _renderer = tranZombie.GetComponentInChildren<SmartZombieRenderer>(true);
    }

    public NoisyZombieAnimateType animateType { get; }
    public Transform tranZombie { get; }
    public NoisyZombieComponent holder { get; }

    /// <summary>The position of the figure in the crowd at the start: x is across the march, y is along it.</summary>
    public Vector3 relativePosition { get; }

    public void SetAnimationState(int state)
    {
        _animationState = state;
        Play();
    }

    public void TurnTo(Vector3 direction)
    {
        // A 2D figure has a separate clip for each direction, so a turn must play again. The other
        // types are rotated instead, and only while marching; in other states they keep their last
        // rotation.
        if (animateType == NoisyZombieAnimateType.NZA_2D)
        {
            _2DMoveDir = MapUtils.GetStateIndex(direction.XY());
            Play();
        }
        else if (_animationState == NoisyZombieComponent.Marching) tranZombie.Rotation = Rotation.Look(direction, Vector3.UnitZ);
    }

    public void SetVisible(bool visible)
    {
        if (animateType != NoisyZombieAnimateType.NZA_3D_Instancing || _renderer == null) return;
        _renderer.SceneObject.SetActive(visible);
        if (visible) Play();
    }

    /// <summary>
    /// NoState must not reach the 2D table as a row index, so a 2D figure plays nothing until a
    /// state is set.
    /// </summary>
    private void Play()
    {
        if (_renderer != null) _renderer.SetAnimTrigger(_animationState == NoisyZombieComponent.Marching ? "Walk" : "Idle");
        else if (_info != null && _info.ani != null && _animationState != NoisyZombieComponent.NoState)
            _info.ani.Play(AnimationConfig.ANIMATION_2D_STATE_MAP[_animationState][_2DMoveDir]);
    }
}
