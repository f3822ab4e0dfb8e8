using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using Guide.Battle;

/// <summary>
/// The battle in front of the gate: the watch marches out and shoots three bands of the dead. The player cannot lose it.
/// </summary>
public sealed class GateArmy : IDisposable
{
    private const float MarchSeconds = 2, ApproachSeconds = 8, ApproachSpeed = 0.7f, SecondsUnderFire = 3, SecondsToFall = 2, CheerSeconds = 3.5f;

    // The gate's opening is narrower than a war machine, so all units are scaled down while they pass it.
    private const float SizeInGate = 0.2f, SecondsInGate = 0.7f;

    // Units lower on the screen are closer to the camera.
    private const float DepthPerHeight = 0.05f;

    // Positions are in the field's units, relative to the gate.
    private static readonly Vector2 _out = new(0.6f, -0.8f), _toGate = new(-0.6f, 0.8f);
    private static readonly Vector2[] _bandPlaces = [new(6, -7.3f), new(1.8f, -10), new(5.7f, -10.8f)];
    private static readonly Vector2[] _band =
        [new(1.5f, -0.9f), new(0.4f, -1), new(1.3f, 0.8f), new(-0.7f, -0.8f), new(0.9f, -0.1f), new(0.2f, 0.6f), new(-1.2f, 0), new(-0.2f, -0.2f)];
    private static readonly Vector2[] _spearmen = [new(1.6f, -1.4f), new(2.4f, -1.8f), new(-0.4f, -2.9f), new(0.4f, -3.3f), new(-2.8f, -6.4f), new(-2, -6.8f)];

    private readonly Transform _field;
    private readonly MeshResourceSetPack? _fade;
    private readonly List<BattleTeam> _dead = [];
    private BattleTeam? _watch;

    public GateArmy(Transform field)
    {
        _field = field;
        _fade = ResourceFacade.instance.LoadObject("Serialized/Army/ArmyFadePack", ResourceType.Other, "", false) as MeshResourceSetPack;
        foreach (var place in _bandPlaces)
        {
            var band = Muster("dead", BattleSideType.Enemy, _toGate, Units("Dead", _band));
            band.SetPosition(OnField(place) - new Vector3(_toGate * ApproachSpeed * ApproachSeconds, 0));
            band.Move(ApproachSeconds, ApproachSpeed);
            _dead.Add(band);
        }
    }

    /// <summary>Whether every team was created with all its units. The log names the missing ones.</summary>
    public bool IsComplete { get; private set; } = true;

    public void Update() => _watch?.OnUpdate();

    /// <summary>Moves the dead to the end of their approach, because a player who returns to the battle must see them.</summary>
    public void LineUpDead()
    {
        for (int i = 0; i < _dead.Count; i++)
        {
            _dead[i].SetPosition(OnField(_bandPlaces[i]));
            _dead[i].Idle();
        }
    }

    /// <summary>Lets the watch march out of the gate to its positions.</summary>
    public void MarchOut()
    {
        if (_watch != null) return;
        var units = Units("Soldier", _spearmen);
        units.AddRange(Units("Hero", [new(1.4f, -3.1f)]));
        units.AddRange(Units("Tank", [new(0.8f, -4.8f), new(3, -3.4f), new(5.9f, -1.9f)]));
        units.AddRange(Units("Missile", [new(-2.1f, -4), new(4.2f, -0.4f)]));
        units.AddRange(Units("Helicopter", [new(5.7f, -4)]));
        _watch = Muster("watch", BattleSideType.Self, _out, units);
        _watch.Play(MapArmyBodyState.Walk, _out);
        foreach (var unit in _watch.Transform.Children)
        {
            var (place, size) = (unit.LocalPosition, unit.LocalScale);
            unit.LocalPosition = Vector3.Zero;
            unit.LocalScale = size * SizeInGate;
            unit.TweenLocalPosition(place, MarchSeconds).WithEase(Ease.OutQuad).WithLink(unit.SceneObject);
            unit.TweenScale(size, SecondsInGate).WithEase(Ease.OutQuad).WithLink(unit.SceneObject);
        }
        Tweens.Call(MarchSeconds, _watch.Idle).WithLink(_watch.SceneObject);
    }

    /// <param name="won">Called when the last of the dead has fallen.</param>
    public void Fight(Action won)
    {
        MarchOut();
        _watch!.StartRoutine(FightBands(_watch, won));
    }

    public void Dispose()
    {
        _watch?.Dispose();
        foreach (var band in _dead) band.Dispose();
        ResourceFacade.instance.Unload(_fade);
    }

    private static Vector3 OnField(Vector2 place) => new(place, place.Y * DepthPerHeight);

    private static List<BattleUnitData> Units(string kind, Vector2[] places) =>
        places.Select(place => new BattleUnitData { templateName = "GuideBattle_" + kind, position = OnField(place) }).ToList();

    private BattleTeam Muster(string name, BattleSideType side, Vector2 facing, List<BattleUnitData> units)
    {
        var team = new SceneObject(name).AddComponent<BattleTeam>();
        team.Transform.SetParent(_field, false);
        team.Init(new BattleTeamData { battleUnitDatas = units.ToArray() }, facing, side, _fade);
        if (team.Transform.ChildCount < units.Count) IsComplete = false;
        return team;
    }

    private IEnumerator FightBands(BattleTeam watch, Action won)
    {
        watch.Move(0.8f, 0.5f);
        foreach (var band in _dead) band.Move(_dead.Count * (SecondsUnderFire + SecondsToFall), 0.16f);
        foreach (var band in _dead)
        {
            band.EnableSelect(true);
            for (var type = BattleUnitType.Soldier; type <= BattleUnitType.Helicopter; type++) watch.Attack(type, band);
            yield return new WaitSeconds(SecondsUnderFire);
            band.EnableSelect(false);
            band.Idle();
            band.Dead(BattleUnitType.Soldier);
            yield return new WaitSeconds(SecondsToFall);
            band.IsDead = true;
        }
        if (watch.HasHero) watch.Hero!.EnableSelect(true);
        won();
        yield return new WaitSeconds(CheerSeconds);
        watch.EnableSelect(false);
        watch.Play(MapArmyBodyState.Walk, -_out);
        foreach (var unit in watch.Transform.Children)
        {
            unit.TweenLocalPosition(-watch.Transform.LocalPosition, MarchSeconds).WithEase(Ease.InQuad).WithLink(unit.SceneObject);
            unit.TweenScale(0, SecondsInGate).WithDelay(MarchSeconds - SecondsInGate).WithLink(unit.SceneObject);
        }
    }
}
