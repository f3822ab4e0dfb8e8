/*
 * Drives a model with up to two animators, one for the body and one for the weapon. Init looks up
 * the parts by their names and paths, and a missing part is tolerated by the methods that use it.
 * Fire adds aiming, an attack animation and a muzzle effect to the base shot, and a routine later
 * returns the model to idle. After death, DeadFade swaps the materials, fades the model out and
 * only then disposes of it.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace Guide.Battle;

/// <summary>
/// A unit that is displayed by a 3D model. The whole model rotates; it aims with its weapon or, without one, with its body.
/// </summary>
public class BattleUnit3D : BaseBattleUnit
{
    /// <summary>
    /// GoneSeconds is longer than FadeSeconds, so the fade ends before the model is removed.
    /// Degrees is 180 divided by pi.
    /// </summary>
    private const float Blend = 0.1f, AttackSeconds = 0.8f, FadeSeconds = 1, GoneSeconds = 1.2f, Degrees = 57.29578f;

    private static readonly float[] STATE_ROTATION = [0, 45, 90, 135, 180, 225, 270, 315];

    private Transform? _bodyTrans, _weaponTrans, _fireEffect, _fireHangPoint;
    private List<ParticleSystem> _fireParticles = [];
    private NormalRendererColorAdjustor? _colorAdjustor;
    private Animator? _bodyAnimator, _weaponAnimator;

    public int IdleNameHash { get; private set; }
    public int MoveNameHash { get; private set; }
    public int AttackNameHash { get; private set; }
    public int DieNameHash { get; private set; }

    /// <summary>
    /// Bullets start at the muzzle if the model has one, otherwise at the unit's position.
    /// </summary>
    public override Vector3 FireStartPoint => _fireHangPoint != null ? _fireHangPoint.Position : Transform.Position;

    /// <summary>Returns the angle between two vectors around an axis in degrees.</summary>
    public static float AngleSigned(Vector3 v1, Vector3 v2, Vector3 n) =>
        MathF.Atan2(Vector3.Dot(n, Vector3.Cross(v1, v2)), Vector3.Dot(v1, v2)) * Degrees;

    /// <summary>
    /// Callers pass only the hash, so each parameter name is hashed for the comparison.
    /// </summary>
    public static bool HaveParameter(Animator animator, int parameterId) =>
        animator.Parameters.Any(parameter => Animator.StringToHash(parameter.Name) == parameterId);

    public override void Init(bool unDead, BattleUnitType type, BattleSideType battleSideType, MeshResourceSetPack? pack)
    {
        base.Init(unDead, type, battleSideType, pack);
        _bodyTrans = Transform.Find("Root/body");
        _weaponTrans = Transform.Find("Root/weapon");
        _colorAdjustor = GetComponent<NormalRendererColorAdjustor>();
        InitAnimator(Transform);
        InitHangPoint(Transform);
        InitEffect(Transform);
    }

    public override void SetLocalPosition(Vector3 pos) => Transform.LocalPosition = pos;

    /// <summary>
    /// Direction index 2, for example, turns the whole model to 90 degrees around Z.
    /// </summary>
    public override void Turn(Vector2 dir) => Transform.EulerAngles = new Vector3(0, 0, STATE_ROTATION[MapUtils.GetStateIndex(dir)]);

    /// <summary>Models have no walking animation, so only their direction changes.</summary>
    public override void Play(MapArmyBodyState bodyState, Vector2 dir) => Turn(dir);

    public override void Fire(Vector3 targetPosition)
    {
        // The bullet is created before the weapon turns, so its start point comes from the
        // muzzle's position before this aim.
        base.Fire(targetPosition);
        LookAt(targetPosition);
        CrossFade(AnimatorType.Both, AttackNameHash, Blend);
        PlayFireEffect(true);
        StartRoutine(FireShow(AttackSeconds));
    }

    public override void OnDead()
    {
        // The base call sets IsDead, which keeps a waiting FireShow from blending back to idle
        // over the death animation.
        base.OnDead();
        CrossFade(AnimatorType.Both, DieNameHash, Blend);
    }

    /// <summary>
    /// The base routine has already waited DeadTime, so the model is removed about 1 + 1.2 = 2.2
    /// seconds after its death.
    /// </summary>
    public override void DeadFade() => StartRoutine(GotoDeadFade());

    public void LookAt(Vector3 targetPosition)
    {
        var part = _weaponTrans != null ? _weaponTrans : _bodyTrans;
        if (part == null) return;
        // The angle runs from the model's downward axis to the target, around its forward axis.
        // With Up (0, 1, 0) and Forward (0, 0, 1), a target towards +X gives Atan2(1, 0), which is
        // 90 degrees. It becomes the part's local Y rotation.
        part.LocalEulerAngles = new Vector3(0, AngleSigned(-Transform.Up, targetPosition - Transform.Position, Transform.Forward), 0);
    }

    public void CrossFade(AnimatorType animatorType, int stateNameHash, float transitionDuration)
    {
        // Each test excludes only the other part, so Both passes the two of them.
        if (animatorType != AnimatorType.Weapon) Fade(_bodyAnimator);
        if (animatorType != AnimatorType.Body) Fade(_weaponAnimator);

        void Fade(Animator? animator)
        {
            // A model without the state keeps its current animation.
            if (animator != null && animator.HasState(0, stateNameHash)) animator.CrossFade(stateNameHash, transitionDuration);
        }
    }

    public void SetAnimatorFloat(int paramNameHash, float param)
    {
        // Animators that are missing or lack the parameter are skipped, so one call serves models
        // with and without a weapon.
        foreach (var animator in (Animator?[])[_weaponAnimator, _bodyAnimator])
            if (animator != null && HaveParameter(animator, paramNameHash)) animator.SetFloat(paramNameHash, param);
    }

    public void PlayFireEffect(bool play) => Switch(_fireEffect, _fireParticles, play);

    private void InitAnimator(Transform trans)
    {
        (IdleNameHash, MoveNameHash) = (Animator.StringToHash("idle"), Animator.StringToHash("move"));
        (AttackNameHash, DieNameHash) = (Animator.StringToHash("attack"), Animator.StringToHash("dead"));
        // A single animator counts as the body whatever its name is. Two must be named body and
        // weapon. With none or more than two, both fields stay null and the unit works without
        // animations.
        var animators = trans.GetComponentsInChildren<Animator>();
        if (animators.Count == 0) Log.Error("对象" + Name + "缺少Animator组件");
        else if (animators.Count > 2) Log.Error("对象" + Name + "Animator组件过多");
        else
            foreach (var animator in animators)
            {
                if (animators.Count == 1 || animator.Name == "body") _bodyAnimator = animator;
                else if (animator.Name == "weapon") _weaponAnimator = animator;
                else Log.Error("对象" + Name + "Animator组件名称错误");
            }
        if (_bodyAnimator != null && _bodyAnimator.Controller == null)
            Log.Error($"{Name} 模型在Body下Animator组件缺少controller, 请美术查一下");
        if (_weaponAnimator != null && _weaponAnimator.Controller == null)
            Log.Error($"{Name} 模型在Weapon下Animator组件缺少controller, 请美术查一下");
    }

    private void InitHangPoint(Transform root)
    {
        // The search covers the whole model, and the first match wins. Without a match,
        // FireStartPoint falls back to the unit's position.
        _fireHangPoint = root.GetComponentsInChildren<Transform>(true).Find(part => part.Name == "eff_fire_00");
        if (_fireHangPoint == null) Log.Error($"{Name} 模型没有 eff_fire_00 挂点，请美术检查一下");
    }

    private void InitEffect(Transform root)
    {
        _fireEffect = root.Find("Root/weapon/effect");
        if (_fireEffect != null) _fireParticles = _fireEffect.GetComponentsInChildren<ParticleSystem>();
        // Keeps the muzzle effect hidden until the first shot.
        PlayFireEffect(false);
    }

    private IEnumerator FireShow(float second)
    {
        yield return new WaitSeconds(second);
        // A unit that has died directly after its shot must not stand up again.
        if (!IsDead) CrossFade(AnimatorType.Both, IdleNameHash, Blend);
    }

    private IEnumerator GotoDeadFade()
    {
        // Without the adjustor or the pack, the model stays as it is until it is removed.
        if (_colorAdjustor != null && _pack != null)
        {
            foreach (var renderer in _colorAdjustor.renderer)
            {
                if (renderer == null) continue;
                // The replacement must come before the copy below, so that the copies are made
                // from the pack's materials.
                renderer.SharedMaterials = _pack.materials;
                // Reading this property copies the materials. This way, units that die one after another also fade out one after
                // another.
                _ = renderer.Materials;
            }
            _colorAdjustor.DOColor(new Color(1, 1, 1, 0), FadeSeconds);
        }
        // This part of a helicopter is hidden at once instead of fading; a model without it is
        // left unchanged.
        if (Type == BattleUnitType.Helicopter) Transform.Find("Root/body/Bone002/Bone001")?.SceneObject.SetActive(false);
        yield return new WaitSeconds(GoneSeconds);
        // Must come last, because it stops the unit's routines and unloads its object.
        Dispose();
    }
}
