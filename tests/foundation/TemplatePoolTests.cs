using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using GameBase;
using Xunit;

namespace Cinderhold.Tests.Foundation;

public sealed class TemplatePoolTests : IDisposable
{
    private static readonly List<string> _heard = [];
    private readonly World _world = new();
    private readonly SceneObject _template = new("bird");

    public TemplatePoolTests()
    {
        _heard.Clear();
        _template.AddComponent<Ears>();
    }

    public void Dispose()
    {
        ObjectPoolManager.ResetStatic();
        _world.Dispose();
    }

    private sealed class Ears : Component, ISpawnEvent, IDespawnEvent
    {
        public void OnSpawned(SceneObject targetSceneObject, ObjectPool sender) => _heard.Add(targetSceneObject == SceneObject ? "+own" : "+other");
        public void OnDespawned(SceneObject targetSceneObject, ObjectPool sender) => _heard.Add("-");
    }

    [Fact]
    public void Objects_go_out_active_and_wait_switched_off()
    {
        var nest = new SceneObject("nest").Transform;
        var pool = new ObjectPool(_template, nest, 3);
        Assert.Equal((0, 3), (pool.Count, pool.CountInactive));
        var first = pool.Spawn();
        Assert.True(first.ActiveSelf && first.Transform.Parent == nest);
        Assert.Equal("+own +other +other", string.Join(" ", _heard)); // each listener receives the events of all
        Assert.True(pool.Despawn(first));
        Assert.False(pool.Despawn(first));
        Assert.False(first.ActiveSelf);

        var out_ = Enumerable.Range(0, 4).Select(_ => pool.Spawn()).ToList();
        Assert.Same(first, out_[2]);
        Assert.True(pool.DespawnPosOut(out_[3]));
        Assert.Same(out_[3], pool.Spawn());
        Assert.Equal(0, out_[3].Transform.LocalPosition.Y);
        Assert.True(pool.DespawnForce(out_[0]));
        Assert.False(pool.Contains(out_[0]));

        out_[1].DestroyNow();
        Assert.True(pool.DespawnAllActiveObjects());
        Assert.Equal((0, 2), (pool.Count, pool.CountInactive));
        pool.DeAllocate(1);
        _world.Step();
        Assert.Equal(1, pool.CountInactive);
    }

    [Fact]
    public void Destroyed_objects_are_passed_over_and_hear_nothing()
    {
        var pool = new ObjectPool(_template, 2);
        var gone = pool.Spawn();
        pool.Despawn(gone);
        gone.DestroyNow();
        Assert.True(pool.Spawn() != null && pool.Spawn() != null);
        _heard.Clear();
        pool.DespawnAllActiveObjects(destroyObject: true);
        _heard.Clear();
        pool.Allocate(1); // created without listeners
        pool.Spawn();
        Assert.Equal(["+other"], _heard); // those of the one that was destroyed by somebody else
        Assert.Throws<NullReferenceException>(() => new ObjectPool(gone));
    }

    [Fact]
    public void Pools_are_found_by_name_and_asked_for_by_an_asset()
    {
        var asset = new DataAssetObjectPool
        {
            Name = "birds",
            _serilizableObject =
            [
                new ObjectPoolLookupName { _name = "crow", _serilizableObject = new ObjectPoolTarget { template = _template, preallocateAmount = 2 } },
                new ObjectPoolLookupName { _serilizableObject = new ObjectPoolTarget { Name = "wren", template = _template } },
                new ObjectPoolLookupName { _name = "none", _serilizableObject = new ObjectPoolTarget() },
            ],
        };
        asset.Init();
        Assert.Equal((2, 0, null), (ObjectPoolManager.Get("crow")!.CountInactive, asset["wren"]!.CountAll, asset["none"]));
        Assert.Equal(2, SceneObject.Find("crow")!.Transform.ChildCount);
        Assert.Equal(2, _world.Errors.Count);

        ObjectPoolManager.AddObjectPool("crow", _template);
        Assert.True(ObjectPoolManager.RemoveObjectPool("crow", true));
        Assert.Equal(0, ObjectPoolManager.Get("crow")!.CountAll);
        Assert.False(ObjectPoolManager.RemoveObjectPool(9));
        Assert.False(ObjectPoolManager.RemoveObjectPool("owl"));
    }
}
