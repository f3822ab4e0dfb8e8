using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Tests.Engine;
using Game.MapCore.PathFinder;
using GPUInstanceRenderer;
using Xunit;

namespace Cinderhold.Tests.City;

/// <summary>Tests the wall and the figures around it with the game's templates.</summary>
public sealed class TownFigureTests : IDisposable
{
    private readonly World _world = new();
    private readonly Transform _root = new SceneObject("root").Transform;

    public TownFigureTests()
    {
        _ = new MapStage(2);
        EngineRandom.Seed(3);
    }

    public void Dispose()
    {
        PathFinderManager.ResetStatic();
        MapStage.Close();
        _world.Dispose();
        Assert.Empty(_world.Errors);
    }

    [Theory]
    [InlineData(27, 28, 35, 36)]
    [InlineData(27, 28, 35, 36, 34)] // an inner corner
    [InlineData(27, 28, 35, 36, 34, 26, 18)] // another, on the other side
    public void The_only_way_out_is_the_gate(params int[] won)
    {
        var wall = Surround(won);
        TownPaths.Enclose(wall);
        var grid = PathFinderManager.instance;
        var (inside, outside) = (grid.GetCell(40, 40)!, grid.GetCell(60, 60)!);
        var gate = TownGrid.ToWorld(wall.Gate!.Middle.X, wall.Gate.Middle.Y);
        Assert.Contains(grid.FindPath(inside, outside), cell => TownPaths.PlaceOf(cell).Near(gate));
        grid.RemoveGate((int)wall.Gate.Middle.X, (int)wall.Gate.Middle.Y - 1, 1, wall.Gate.Direction);
        Assert.Equal([outside], grid.FindPath(inside, outside));
    }

    [Fact]
    public void The_dead_come_one_by_one_and_their_blows_shake_the_piece_before_them()
    {
        var wall = Surround(27);
        var band = new WallBand(_root, wall, wall.Sides.Single(side => side.Direction == WallSide.LowerRight), 1, 3);
        var spawner = _root.GetComponentInChildren<WallSurroundZombieSpwan>()!;
        spawner.Spawn("0");
        _world.Step();
        Assert.InRange(spawner.zombieParent!.Transform.ChildCount, 0, 1);
        _world.Step(30);
        var dead = _root.GetComponentsInChildren<WallZombieAnimController>();
        Assert.Equal((3, false), (dead.Count, spawner.Enabled));
        Assert.DoesNotContain(dead, one => one.Name.StartsWith("CityZombie_wall_1"));

        spawner.SetZombieState(WallZombieState.Idle);
        dead.ForEach(one => one.idleAutoWalk = false);
        dead[0].state = WallZombieState.Attack;
        _world.Step();
        var before = dead[0].Transform.Position;
        _world.Step();
        Assert.True(Vector3.Dot(dead[0].Transform.Position - before, dead[0].Transform.Forward) > 0, "one of the dead walks backwards");
        for (int i = 0; i < 2000 && !spawner.tweenPositions.Any(tween => tween.Enabled); i++) _world.Step();
        var shaken = Assert.Single(spawner.tweenPositions, tween => tween.Enabled);
        Assert.InRange(Vector3.Distance(shaken.Transform.Position, dead[0].Transform.Position), 0, 0.02f);
        band.Dispose();
        Assert.All(dead, one => Assert.True(one == null));
    }

    [Fact]
    public void A_wall_model_s_whole_list_is_loaded_once()
    {
        var spawner = MapProps.Put("CityPrefab/Wall/WallBand", _root, default).GetComponent<WallSurroundZombieSpwan>()!;
        spawner.Spawn("1");
        for (int i = 0; i < 100; i++) spawner.InstantiateAllTemplate();
        Assert.Equal(WallContent.WallZombieInfo["1"].Length, spawner.zombieParent!.Transform.ChildCount);
    }

    [Theory]
    [InlineData(0, 2, 1, 1.6f, 0)]
    [InlineData(-90, 0, 1, 0, -1.6f)]
    [InlineData(180, 6, -1, -1.6f, 0)]
    public void A_soldier_fires_cheers_gathers_and_returns(float angle, int direction, int mirror, float fireX, float fireY)
    {
        var soldier = MapProps.Put("CityPrefab/Figures/MapSoldier", _root, default).GetComponentInChildren<SoldierComponent>()!;
        var model = soldier.model.Transform;
        void AssertPlays(string clip) => Assert.True(soldier.OldAnimator!.GetCurrentStateInfo().IsName($"{clip}-{Math.Min(direction, 8 - direction)}"));

        soldier.LookAt(angle);
        soldier.Fire();
        _world.Step(55);
        AssertPlays("attack");
        Assert.Equal((direction, mirror), (soldier.dirPhase, model.LocalScale.X));
        Assert.True(Vector3.Distance(new Vector3(fireX, fireY, 0.24f), model.LocalPosition) < 1e-4f);
        soldier.Victory(false);
        _world.Step(200);
        AssertPlays("victory");
        soldier.Victory(true);
        _world.Step(160);
        AssertPlays("collect");
        soldier.Lose(angle);
        _world.Step(105);
        Assert.Equal((SoldierComponent.SoldierState.Walking, new Vector3(0, 0, 0.24f)), (soldier.State, model.LocalPosition));
    }

    [Fact]
    public void A_soldier_keeps_his_place_in_the_rank()
    {
        var soldier = MapProps.Put("CityPrefab/Figures/MapSoldier", _root, default).GetComponentInChildren<SoldierComponent>()!;
        soldier.Transform.LocalPosition = new Vector3(0.2f, 0.1f, 0);
        soldier.LookAt(0);
        AssertStands(-0.1f, 0.2f);
        soldier.Fire();
        _world.Step(55);
        AssertStands(1.5f, 0.2f);
        soldier.Return(0);
        _world.Step(105);
        AssertStands(-0.1f, -0.2f); // the rank has turned

        void AssertStands(float x, float y)
        {
            var place = soldier.model.Transform.LocalPosition;
            Assert.True(Vector3.Distance(new Vector3(x, y, 0.24f), place) < 1e-4f, $"{place}");
        }
    }

    [Fact]
    public void A_guard_roams_near_its_start_also_after_it_was_hidden_and_one_with_no_range_does_not_hang()
    {
        new SceneObject("still").AddComponent<ZombieNPCContriller>();
        var guard = MapProps.Put("CityPrefab/Figures/Guard", _root, Vector3.UnitX);
        _world.Step(2);
        guard.SetActive(false);
        guard.SetActive(true);
        var before = guard.Transform.Position;
        _world.Step(600);
        Assert.NotEqual(before, guard.Transform.Position);
        Assert.InRange(Vector3.Distance(Vector3.UnitX, guard.Transform.Position), 0, 0.011f);
    }

    [Fact]
    public void One_of_the_dead_walks_on_when_it_gets_another_figure()
    {
        foreach (string name in (string[])["one", "other"])
            GPUInstanceHelper.RegistetConverter(name, "CityPrefab/Wall/CSR/CityZombie_wall_1_csr", "");
        var dead = new SceneObject("dead").AddComponent<SmartZombieRenderer>();
        dead.SetAnimTrigger("Walk");
        foreach (string name in (string[])["one", "other"])
        {
            dead.SetupZombie(name);
            dead.SetAnimTrigger("Walk");
            GameAssets.Until(() => dead.GetComponentInChildren<Animator>() != null);
            _world.Step(30);
            Assert.True(dead.GetComponentInChildren<Animator>()!.GetCurrentStateInfo().IsName("walk"), name);
        }
        GPUInstanceHelper.ResetStatic();
    }

    private TownWall Surround(params int[] areas)
    {
        var wall = new TownWall(_root);
        wall.Surround(areas.Aggregate(0UL, (set, area) => set | AreaSet.Of(area)), 0);
        return wall;
    }
}
