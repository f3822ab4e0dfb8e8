/*
 * Sets two teams of five units against each other and drives them by orders to whole kinds of
 * units. Build makes the teams and hands them to Orders, a component that updates them in each
 * frame, and the steps act on the same teams. The order of the steps matters: the volleys lose
 * their targets before the single shots fly, and the teams fall only at the end.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Guide.Battle;
using ParticleEffect;

namespace Cinderhold.Scenes;

/// <summary>Shows what does not occur in the battle at the gate: collapsing machines, and other kinds of projectiles.</summary>
public sealed class ArmyScene : VisualScene
{
    private const float ShotSpeed = 6;

    private BattleTeam[] _teams = [];

    public override string About => "every kind of unit of the opening's army, every way in which a shot flies, and how each kind falls";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("marked, the kite in a strong wind", Mark, 0.6f),
        new("the fire at each muzzle", FlashMuzzles, 0.15f),
        new("volleys", () => OrderFire(true), 1),
        new("straight, low, high, and not at all", FlyEveryWay, 0.6f),
        new("all fall", Fall, 1.1f),
        new("they fade", static () => { }, 0.8f),
        new("nobody is left", static () => { }, 1.5f),
    ];

    public override void Build()
    {
        GameAssets.Use();
        new SceneObject("Loader").AddComponent<GameAssets.Loader>();
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = new Vector3(4.5f, 0, -50);
        camera.Orthographic = true;
        camera.OrthographicSize = 9.6f;
        camera.BackgroundColor = Color.FromHex(0x1C3A3E);
        _teams =
        [
            SampleTeams.Make(5, BattleSideType.Self, "Soldier", "Hero", "Tank", "Missile", "Helicopter"),
            SampleTeams.Make(-5, BattleSideType.Enemy, "Dead", "Soldier", "Tank", "Missile", "Helicopter"),
        ];
        // Doubles the distances within each team, so that units 1 apart come to stand 2 apart.
        foreach (var unit in Units) unit.SetLocalPosition(unit.Transform.LocalPosition * 2);
        // Only x changes, from the 0 set by SampleTeams.Make, so the lower team stands one to the
        // right of the upper one.
        _teams[1].SetPosition(new Vector3(1, -5, 0));
        new SceneObject("Orders").AddComponent<Orders>().Teams = _teams;
    }

    public override void Close() => GameAssets.Forget();

    /// <summary>
    /// Searched anew at each use, so units that are no longer below their team are left out.
    /// </summary>
    private IEnumerable<BaseBattleUnit> Units => _teams.SelectMany(team => team.GetComponentsInChildren<BaseBattleUnit>());

    private void Mark()
    {
        foreach (var team in _teams) team.EnableSelect(true);
        foreach (var unit in Units.OfType<BattleUnit3D>()) unit.SetAnimatorFloat(Animator.StringToHash("wind"), 3);
    }

    private void FlashMuzzles()
    {
        foreach (var unit in Units)
            if (BaseBattleUnit.GetFireEffect(unit.Type) is not "" and var effect)
                ParticleAllocator.Allocator(effect)!.Transform.Position = unit.FireStartPoint;
    }

    private void OrderFire(bool fires)
    {
        // The order goes out for every kind, whether or not a team has it. The target is counted
        // from the end: with two teams, i = 0 gives ^1, the second team, and i = 1 gives ^2, the
        // first.
        foreach (var type in Enum.GetValues<BattleUnitType>())
            for (int i = 0; i < _teams.Length; i++)
                _teams[i].Attack(type, fires ? _teams[^(i + 1)] : null);
    }

    private void FlyEveryWay()
    {
        OrderFire(false);
        foreach (var way in Enum.GetValues<BulletFlyType>())
        {
            // Each shot has the missile's bullet and the tank's explosion, so that only the way of
            // flying differs.
            var shot = ParticleAllocator.Allocator(BaseBattleUnit.GetBullet(BattleUnitType.Missile))!.GetComponent<BattleBullet>()!;
            // The rows are one apart: a way with the value 0 starts at y = 1.5, one with the value
            // 2 at -0.5.
            var from = new Vector3(0, 1.5f - (int)way, 0);
            shot.InitBullet(from, from + new Vector3(8, 0, 0), way, ShotSpeed, BaseBattleUnit.GetBombEffect(BattleUnitType.Tank));
        }
    }

    private void Fall()
    {
        foreach (var team in _teams)
            foreach (var type in Enum.GetValues<BattleUnitType>())
                team.Dead(type);
    }

    private sealed class Orders : Component
    {
        [NotAuthored] public BattleTeam[] Teams = [];

        private void OnFrame()
        {
            foreach (var team in Teams) team.OnUpdate();
        }
    }
}
