using System.Collections.Generic;
using Cinderhold.Engine;
using Game.MapCore.PathFinder;
using GPUInstanceRenderer;

namespace Cinderhold.Scenes;

/// <summary>Shows workers who find their way around buildings and out through the gate, where soldiers defend the wall.</summary>
public sealed class PathsScene : VisualScene
{
    private const ulong FirstAreas = 1UL << 27 | 1UL << 28 | 1UL << 35 | 1UL << 36;

    private static readonly (int X, int Y)[] _houses = [(29, 28), (29, 31), (33, 31), (33, 35), (37, 28), (28, 37)];

    private readonly List<Townsman> _workers = [];
    private readonly int _lodBefore = Shader.MaximumLod;
    private TownScenery _land = null!;

    public override string About => "workers walk round buildings and through the gate; the dead strike the wall, soldiers thrust at them";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("they set out", SetOut, 1.5f),
        new("round the houses", static () => { }, 2),
        new("through the gate", static () => { }, 2),
        new("at work", static () => { }, 4),
        new("the dead strike", static () => SetDead(WallZombieState.Attack), 9),
    ];

    private static PathFinderManager Grid => PathFinderManager.instance;

    public override void Build()
    {
        _ = new MapStage(1.9f);
        Shader.MaximumLod = 200;
        CameraManager.instance.MoveCameraQuickToPosition(MapStage.Tile(30, 30));
        Settings.wallZombieRandomRange_csr = new Vector2Int(5, 6);
        var crowds = new SceneObject("crowds").AddComponent<GPUInstanceGlobalRenderer>();
        crowds.metaMode = false;
        crowds.RegisterInstanceAssets("CityZombie_wall_1", "Serialized/GIR/CityZombie_wall_1");
        GPUInstanceHelper.RegistetConverter("CityZombie_wall_1", "", "CityPrefab/Wall/GIR/CityZombie_wall_1_gir");

        _land = new TownScenery();
        _land.Show(FirstAreas, AreaSet.None, 0);
        new WallLife(_land).Post(3, false);
        TownPaths.Enclose(_land.Wall);
        foreach (var (x, y) in _houses)
        {
            MapStage.Stand("art/town/cottage", x, y, 3);
            Grid.AddBuildingBlock(x, y, 3);
        }
        for (int i = 0; i < 3; i++) _workers.Add(new Townsman(_land.Root, Grid.GetCell(38 + i, 38 - i)!));
        new SceneObject("paths").AddComponent<Answers>();
    }

    public override void Close()
    {
        _workers.Clear();
        Shader.MaximumLod = _lodBefore;
        PathFinderProcessor.ResetStatic();
        PathFinderManager.ResetStatic();
        GPUInstanceGlobalRenderer.ResetStatic();
        GPUInstanceHelper.ResetStatic();
        MapStage.Close();
    }

    private static void SetDead(WallZombieState state)
    {
        foreach (var band in Engine.Scenes.FindAll<WallSurroundZombieSpwan>()) band.SetZombieState(state);
    }

    private void SetOut()
    {
        Send(_workers[0], Grid.GetCell(22, 31), 21, 30);
        Send(_workers[1], Grid.GetWalkableCellNearBlock(29, 28, 3), 31, 29);
        Send(_workers[2], Grid.GetWalkableCellNearBlock(28, 37, 3), 30, 38);
        var start = _workers[^1].Transform.Position;
        GameAssets.Until(() => _workers[^1].Transform.Position != start);
    }

    private static void Send(Townsman worker, MapCell? cell, int workX, int workY) =>
        worker.WalkTo(cell, () => worker.WorkAt(MapStage.Tile(workX, workY)));

    /// <summary>Delivers the paths that were found, as the game's scripts do every frame.</summary>
    private sealed class Answers : Component
    {
        private void OnFrame() => PathFinderProcessor.instance.Update();
    }
}
