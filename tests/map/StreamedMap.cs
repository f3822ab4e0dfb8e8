using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading;
using Cinderhold.Engine;
using Cinderhold.Tests.ScriptBridge;
using Xunit;
using ZAD.Framework;
using ZAD.Framework.Map;

namespace Cinderhold.Tests.Map;

/// <summary>A map with one root and a pool of trees. The sample scripts provide the method that the map calls.</summary>
public sealed class StreamedMap : IDisposable
{
    public sealed class Tree : MapElement
    {
        /// <summary>Called on the refresh thread.</summary>
        public Action? WhenAttached;

        public override void OnAttached() => WhenAttached?.Invoke();
    }

    public sealed class Entity(StreamedMap map) : MapEntity
    {
        public int Updates;
        public readonly List<int> Levels = [];
        public Action? WhenZoomed;

        public override void OnReinitialize(MapDisplayData display) => isOutsideRecyclable = !map.KeepsEntities;
        public override void OnRecycle() => map.Recycled++;
        public override void OnUpdate() => Updates++;
        public override void OnUpdateCameraDistance(float distance, int lod) => WhenZoomed?.Invoke();
        public override void OnUpdateLod(int lastLod, int lod) => Levels.Add(lod);
    }

    private sealed class Pool(StreamedMap map) : MapEntityPool
    {
        public override MapEntity Create() => new Entity(map);
    }

    private int _trees;

    public StreamedMap()
    {
        Reset();
        Forest.CreateRoot(Vector2.Zero);
        Manager.AddPool(MapObjectDisplayType.TREE, new Pool(this));
    }

    public static MapManager Manager => MapManager.instance;
    public static QuadtreeManager Forest => QuadtreeManager.instance;
    public static MapEntityCollection Trees => Manager.GetCollction(MapObjectDisplayType.TREE);

    public ScriptHost Host { get; } = new();
    public bool KeepsEntities { get; set; }
    public int Recycled { get; private set; }

    public static void Look(float x, float y, float side, float distance = 1, int lod = 0) =>
        Manager.UpdateViewport(new RectInt((int)x, (int)y, (int)side, (int)side), new Rect(x, y, side, side), distance, lod);

    /// <summary>Waits for the refresh thread without updating the map.</summary>
    public static void Refresh() => Assert.True(SpinWait.SpinUntil(() =>
    {
        Forest.Update();
        return Forest.IsSettled;
    }, 10_000));

    public static List<QuadtreeNode> Query(Rect rect, int level = 0)
    {
        List<QuadtreeNode> found = [];
        Assert.True(Forest.Query(rect, found, level));
        return found;
    }

    public Tree Plant(float x, float y, float size = 1, byte level = 3) => new()
    {
        _display = { type = (byte)MapObjectDisplayType.TREE, signature = ++_trees },
        width = size,
        height = size,
        maximumLevel = level,
        position = new Vector2(x, y),
    };

    public void Tick()
    {
        Host.World.Step();
        Manager.Update();
    }

    public void Settle() => Assert.True(SpinWait.SpinUntil(() =>
    {
        Tick();
        return Manager.IsSettled;
    }, 10_000));

    public void Dispose()
    {
        Reset();
        Host.Dispose();
    }

    private static void Reset()
    {
        RealTimer.ResetStatic();
        MapManager.ResetStatic();
        MapContents.ResetStatic();
        MapScheduler.ResetStatic();
        QuadtreeManager.ResetStatic();
        SceneObjectPool.ResetStatic();
    }
}
