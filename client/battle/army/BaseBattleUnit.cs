/*
 * Carries what the team's units have in common, from their setup to their removal. BattleTeam
 * creates a unit and calls Init first, because the later steps read the type, side and materials
 * stored there. A shot goes from Fire to CreateBullet, which takes a bullet from the particle pool
 * and sets it up with values chosen by the unit's type. Death goes from OnDead through a timed
 * routine to DeadFade and ends in Dispose. Subclasses override these steps to add animation, so
 * the order of the calls to the base methods matters.
 */
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using ParticleEffect;

namespace Guide.Battle;

/// <summary>The base of the units of a <see cref="BattleTeam"/>. It shows the unit's marker, its shots and its death.</summary>
public class BaseBattleUnit : Component
{
    private const string Folder = BattleTeam.TemplateFolder, AirHit = Folder + "Zd_Kongxi_Hit", GroundHit = Folder + "Zd_Dimian_Hit";

    private static readonly Color _friendColor = new(0, 80 / 255f, 1, 1), _enemyColor = new(140 / 255f, 1 / 255f, 0, 1);

    [NotAuthored] public BattleSideType sideType;

    protected MeshResourceSetPack? _pack;
    private Transform? _select;
    private List<ParticleSystem> _selectParticles = [];
    /// <summary>
    /// Borrowed from the particle pool. The field is cleared as soon as the effect is returned, so
    /// no effect goes back twice.
    /// </summary>
    private SceneObject? _bombEffectGo;

    /// <summary>
    /// Becomes true at the start of the death, while the unit is still visible for at least
    /// DeadTime seconds.
    /// </summary>
    public bool IsDead { get; private set; }

    /// <summary>Whether this unit is the hero.</summary>
    public bool IsUndead { get; private set; }
    public BattleUnitType Type { get; private set; }

    /// <summary>The time in seconds until a dead unit disappears.</summary>
    public float DeadTime => 1;

    public virtual Vector3 FireStartPoint => Transform.Position;

    public virtual void Init(bool unDead, BattleUnitType type, BattleSideType battleSideType, MeshResourceSetPack? pack)
    {
        IsUndead = unDead;
        Type = type;
        sideType = battleSideType;
        _pack = pack;
        // The marker's colour depends on sideType, so the fields above must be set before this
        // call.
        InitSelect();
        EnableSelect(false);
    }

    public virtual void SetLocalPosition(Vector3 pos) => Transform.LocalPosition = pos;

    public virtual void Turn(Vector2 dir)
    {
    }

    public virtual void Play(MapArmyBodyState bodyState, Vector2 dir)
    {
    }

    public virtual void Fire(Vector3 targetPosition) => CreateBullet(FireStartPoint, targetPosition);

    /// <summary>
    /// BattleGroup removes the unit from its list right after this call, so the unit must dispose
    /// of itself through the routine started here.
    /// </summary>
    public virtual void OnDead()
    {
        IsDead = true;
        StartRoutine(PlayerDeadRoutine(DeadTime));
        AudioFacade.PlayOnce(Type == BattleUnitType.Soldier ? CommonAudioConst.INFANTRY_DEATH : CommonAudioConst.TANK_BOMB);
        string effect = GetBombEffect(Type);
        // Soldiers have no explosion and leave here; the other types borrow one and place it where
        // they died.
        if (effect == "") return;
        _bombEffectGo = ParticleAllocator.Allocator(effect);
        if (_bombEffectGo != null) _bombEffectGo.Transform.Position = Transform.Position;
    }

    /// <summary>
    /// Runs when DeadTime has passed. An override that delays the removal must call Dispose itself
    /// at its end.
    /// </summary>
    public virtual void DeadFade() => Dispose();

    public void InitSelect()
    {
        _select = Transform.Find("Root/select");
        // Without a marker the particle list stays empty and EnableSelect does nothing.
        if (_select == null) return;
        _selectParticles = _select.GetComponentsInChildren<ParticleSystem>(true);
        foreach (var ring in _selectParticles.Where(particles => particles.Name == "dibao01"))
            ring.StartColor = sideType is BattleSideType.Self or BattleSideType.SelfSupport ? _friendColor : _enemyColor;
    }

    public void EnableSelect(bool enable) => Switch(_select, _selectParticles, enable);

    public void CreateBullet(Vector3 startPosition, Vector3 targetPosition)
    {
        var made = ParticleAllocator.Allocator(GetBullet(Type));
        if (made == null) return;
        // A pooled object may still carry the BattleBullet of an earlier flight. It is reused,
        // since a second component would move the same object twice per frame.
        var bullet = made.GetComponent<BattleBullet>() ?? made.AddComponent<BattleBullet>();
        bullet.InitBullet(startPosition, targetPosition, GetBulletFlyType(Type), GetBulletSpeed(Type), GetBulletHitEffect(Type));
    }

    public static string GetBullet(BattleUnitType type) => type switch
    {
        BattleUnitType.Soldier => Folder + "Zd_Bubing_Gun_Bullet",
        BattleUnitType.Tank or BattleUnitType.Helicopter => Folder + "Zd_Tank_Gun_Bullet",
        _ => Folder + "Zd_Dimian_Bullet",
    };

    /// <summary>
    /// In units per second: over a distance of 6, a missile at speed 3 flies for 2 seconds and a
    /// soldier's bullet at 20 for 0.3 seconds.
    /// </summary>
    public static float GetBulletSpeed(BattleUnitType type) =>
        type switch { BattleUnitType.Tank => 13, BattleUnitType.Missile => 3, BattleUnitType.Helicopter => 15, _ => 20 };

    public static BulletFlyType GetBulletFlyType(BattleUnitType type) =>
        type == BattleUnitType.Missile ? BulletFlyType.Parabola : BulletFlyType.Linear;

    /// <summary>
    /// An empty name makes the bullet return to the pool without an effect. For the other types
    /// each shot draws a number from 0 to 9, so 0 to 4 give AirHit and 5 to 9 give GroundHit.
    /// </summary>
    public static string GetBulletHitEffect(BattleUnitType type) =>
        type is BattleUnitType.Soldier or BattleUnitType.Tank ? "" : EngineRandom.Range(0, 10) < 5 ? AirHit : GroundHit;

    public static string GetBombEffect(BattleUnitType type) =>
        type switch { BattleUnitType.Tank => AirHit, BattleUnitType.Missile or BattleUnitType.Helicopter => GroundHit, _ => "" };

    public static string GetFireEffect(BattleUnitType type) => type switch
    {
        BattleUnitType.Soldier => Folder + "Zd_Bubing_Gun_Shoots",
        BattleUnitType.Tank => Folder + "Zd_Tank_Pao_Shoots",
        BattleUnitType.Missile => Folder + "Zd_Artillery_Pao_Shoots",
        _ => "",
    };

    /// <summary>
    /// Ends the unit early or after its death. Stopping the routines prevents a waiting death
    /// routine from disposing of the unit again.
    /// </summary>
    public void Dispose()
    {
        RecycleBombEffect();
        StopAllRoutines();
        _pack = null;
        ResourceFacade.instance.Unload(SceneObject);
    }

    /// <summary>Shows an object and restarts its particles, or hides the object.</summary>
    protected static void Switch(Transform? part, List<ParticleSystem> particles, bool on)
    {
        if (part == null) return;
        part.SceneObject.SetActive(on);
        foreach (var system in particles)
        {
            // Stopping first lets Play begin anew even when the system is still running.
            system.Stop();
            if (on) system.Play();
        }
    }

    // A dead unit is no longer in its group and is destroyed together with the team's object.
    protected void OnObjectDestroyed() => RecycleBombEffect();

    private void RecycleBombEffect()
    {
        if (_bombEffectGo != null) ParticleAllocator.Recyle(_bombEffectGo);
        _bombEffectGo = null;
    }

    private IEnumerator PlayerDeadRoutine(float deadTime)
    {
        yield return new WaitSeconds(deadTime);
        // The call is virtual: a BattleUnit is removed now, while a BattleUnit3D first fades out.
        DeadFade();
    }
}
