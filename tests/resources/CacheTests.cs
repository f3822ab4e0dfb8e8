using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Drowsel.Util;
using Xunit;

namespace Cinderhold.Tests.Resources;

public sealed class CacheTests : IDisposable
{
    private readonly World _world = new();
    private readonly List<string> _gone = [];

    public CacheTests()
    {
        RealTimer.Reset();
        RefCacheFacade.ResetStatic();
        SceneObjectPool2.ResetStatic();
        ResourceFacade.ResetStatic();
    }

    public void Dispose()
    {
        RefCacheFacade.ResetStatic();
        SceneObjectPool2.ResetStatic();
        _world.Dispose();
    }

    [Theory]
    [InlineData(5, 1)]
    [InlineData(30, 6)]
    [InlineData(0, int.MaxValue)] // it stays for good
    public void A_cached_asset_lives_on_for_a_while_without_a_user(float life, int ticks)
    {
        var cache = RefCacheFacade.instance;
        var text = new TextAsset("a map") { Name = "map" };
        cache.SaveCache(text, "map", life, gone => _gone.Add(gone.Name));
        cache.SaveCache(new TextAsset("another"), "map", life, null); // the first one gets a user more
        Assert.Same(text, cache.RetrieveCache(EngineObjectType.Config, "map"));
        for (int i = 0; i < 3; i++) cache.ReleaseCache(text);

        for (int tick = 1; tick <= 10; tick++)
        {
            cache.Tick();
            Assert.Equal(tick >= ticks ? 1 : 0, _gone.Count);
        }
        Assert.Equal(ticks > 10, cache.RetrieveCache(EngineObjectType.Config, "map") != null);
    }

    [Fact]
    public void A_cached_asset_that_is_wanted_again_begins_its_life_anew()
    {
        var cache = RefCacheFacade.instance;
        var text = new TextAsset("a map");
        cache.SaveCache(text, "map", 10, _ => _gone.Add("map"));
        cache.ReleaseCache(text);
        cache.Tick();
        Assert.Same(text, cache.RetrieveCache(EngineObjectType.Config, "map"));
        cache.Tick();
        cache.ReleaseCache(text);
        cache.Tick();
        Assert.Empty(_gone);
        _world.Step(60, 0.1f); // five seconds later it ticks by itself
        Assert.Single(_gone);

        cache.ReleaseCache(null);
        Assert.Null(cache.RetrieveCache(EngineObjectType.Mesh, "map"));
        Assert.Contains("Object you want to release is null!", Assert.Single(_world.Errors));
    }

    [Fact]
    public void A_parked_unit_is_taken_back_by_its_token_or_ends()
    {
        var release = new ResourceReleaseFacade(new TimeThresholdStrategy());
        var token = release.Recycle(new Mask(), (_, _) => _gone.Add("first"));
        Assert.NotNull(release.Acquire(token));
        Assert.Null(release.Acquire(token));
        Assert.Contains("Cant't find ResourceUnit: mask", Assert.Single(_world.Errors));

        release.Recycle(new Mask(), (_, _) => _gone.Add("second"));
        release.Recycle(new Mask { ImmedDestroy = true }, (_, _) => _gone.Add("third"));
        release.Tick(forceRecycle: true);
        Assert.Equal(["second", "third"], _gone);
    }

    [Fact]
    public void The_pool_gives_back_what_it_made()
    {
        var pool = SceneObjectPool2.instance;
        var template = new SceneObject("spark", active: false);
        var first = pool.Spawn(template, 5)!;
        Assert.Equal((5, true, 1), (pool.SafelyGetAvailableQueue("spark").totalAllocNum, first.ActiveSelf, pool.SpawnCount));
        Assert.Equal(4, pool.SafelyGetAvailableQueue("spark").Count);

        var parent = new SceneObject("sky").Transform;
        var second = pool.Spawn(template, newParent: parent)!;
        pool.Recycle(second, moveToPoolParent: false);
        Assert.True(second.Transform.Parent == parent && !second.ActiveSelf);
        pool.Recycle(first);
        Assert.Equal(0, pool.SpawnCount);

        // The idle object was destroyed by other code. The pool logs it and returns the next one.
        foreach (var idle in pool.SafelyGetAvailableQueue("spark").Take(3)) idle.go!.DestroyNow();
        Assert.NotNull(pool.Spawn(template));
        Assert.Contains("has disposed SceneObject with key:spark", Assert.Single(_world.Errors));

        var stranger = new SceneObject("stranger");
        pool.Recycle(stranger);
        pool.Clear("spark");
        _world.Step();
        Assert.True(stranger == null && first == null && second == null);
    }

    [Fact]
    public void The_pool_allocates_nothing_once_it_has_its_objects()
    {
        var pool = SceneObjectPool2.instance;
        var template = new SceneObject("spark", active: false);
        var first = pool.Spawn(template)!;
        _world.Step(); // an object's first frame is its most expensive one
        pool.Recycle(first);
        pool.Recycle(pool.Spawn(template)!);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++) pool.Recycle(pool.Spawn(template)!);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 4000);
    }

    private sealed class Mask : IResourceUnit
    {
        public string id => "mask";
        public bool ImmedDestroy { get; set; }
    }

    [Fact]
    public void All_cached_assets_end_with_their_cache()
    {
        var ended = new List<string>();
        var cache = new RefCacheFacade();
        var (used, free) = (new Mesh { Name = "used" }, new Mesh { Name = "free" });
        cache.SaveCache(used, "used", 30, mesh => ended.Add(mesh.Name));
        cache.SaveCache(free, "free", 30, mesh => ended.Add(mesh.Name));
        cache.ReleaseCache(free);
        cache.Dispose();
        Assert.Equal(["free", "used"], ended);
        Assert.Null(cache.RetrieveCache(EngineObjectType.Mesh, "used"));
    }
}
