/*
 * Checks the pools: which object they hand out next, what they do to returned objects, and when
 * they let go of those that nobody wants. Callbacks write short words to _done, and Done reads and
 * empties it, so each check sees only the latest steps. World supplies the frames, the scene
 * objects and the list of logged errors.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Foundation;

public sealed class PoolTests : IDisposable
{
    private readonly World _world = new();
    private readonly List<string> _done = [];
    public void Dispose() => _world.Dispose();

    private string Done()
    {
        var done = string.Join(" ", _done);
        _done.Clear();
        return done;
    }

    private sealed class Thing : IDisposable
    {
        public int Disposed;
        public void Dispose() => Disposed++;
    }

    [Fact]
    public void ObjectPool2_resets_what_it_takes_back_and_gives_the_oldest()
    {
        var made = 0;
        var pool = new ObjectPool2<Thing>(factoryFunc: () => { made++; return new Thing(); });
        var things = new List<Thing> { pool.Allocate(), pool.Allocate() };
        // Both are kept in variables because Recycle empties the list.
        var (a, b) = (things[0], things[1]);
        pool.Recycle(things);
        pool.Recycle((Thing?)null);
        Assert.Empty(things);
        Assert.Same(a, pool.Allocate());
        Assert.Same(b, pool.Allocate());
        // Each return disposes the object once, and two allocations after the return create
        // nothing new.
        Assert.Equal((1, 2), (b.Disposed, made));
    }

    [Fact]
    public void GameListPool_gives_the_same_list_back_empty_and_refuses_it_twice()
    {
        var list = GameListPool<int>.Get();
        list.Add(1);
        GameListPool<int>.Release(list);
        GameListPool<int>.Release(list);
        Assert.Contains("already released to pool", Assert.Single(_world.Errors));
        Assert.Same(list, GameListPool<int>.Get());
        Assert.Empty(list);
        // The refused second release must not have stored the list again, or two users would share
        // it here.
        Assert.NotSame(list, GameListPool<int>.Get());
    }

    [Fact]
    public void FixedTimeRecycleObjectPool_releases_what_nobody_took_back_in_time()
    {
        var pool = new FixedTimeRecycleObjectPool<string>(thing =>
        {
            _done.Add(thing + Time.FrameCount);
            if (thing == "a") throw new InvalidOperationException("torn");
        }, 0.1f);
        pool.StartRecycle();
        // Starting twice must not sweep twice; each object is released just once below.
        pool.StartRecycle();
        foreach (var thing in new[] { "taken", "a", "b" }) pool.CacheObject(thing);
        Assert.Equal("taken", pool.AcquireObject());
        _world.Step();
        // The first step releases a and b, so the 0.1 seconds are not the age an object must
        // reach. The exception thrown for a does not keep b from its turn.
        Assert.Equal("a1 b1", Done());
        pool.CacheObject("c");
        _world.Step(5);
        Assert.Equal("c5", Done());
        pool.CacheObject("d");
        // Disposing releases d at once, still in frame 6, and the steps that follow add nothing.
        pool.Dispose();
        _world.Step(6);
        Assert.Equal("d6", Done());
    }

    private sealed class Effect : Component;

    private Effect New(string name) => new SceneObject(name).AddComponent<Effect>();

    [Fact]
    public void LRUPool_weeds_out_what_came_first_whatever_its_key()
    {
        var pool = new LRUPool<string, Effect>(2, creatNewFunc: New, pushAction: v => _done.Add("+" + v.Name), destroyAction: v => _done.Add("-" + v.Name));
        var a1 = New("a1");
        pool.Push("A", a1);
        // With checkRepeat the pool notices that it already holds a1, so no second "+a1" is heard.
        pool.Push("A", a1, checkRepeat: true);
        pool.Push("A", New("a2"));
        pool.Push("B", New("b1"));
        // The limit of 2 counts across all keys, so the third object costs the oldest, a1. Only
        // this call weeds out: after a3 is pushed there are three again, and none is destroyed.
        pool.WeedOut();
        Assert.Equal("+a1 +a2 +b1 -a1", Done());
        pool.Push("A", New("a3"));
        Assert.Equal(["a2", "a3", "A"], Enumerable.Range(0, 3).Select(_ => pool.Pop("A")!.Name)); // the last one is new
        pool.PrintPoolStat();
        pool.Clear();
        Assert.Equal("+a3 -b1", Done());
    }

    [Fact]
    public void LRUPool_passes_over_what_was_destroyed_and_fills_itself_in_advance()
    {
        var deliveries = new List<Action<Effect>>();
        var pool = new LRUPool<string, Effect>(1, creatNewFunc: _ => New("new"), destroyAction: v => _done.Add("-" + v.Name),
            creatNewAsyncFunc: (_, deliver) => deliveries.Add(deliver));
        var gone = New("gone");
        pool.Push("A", gone);
        gone.SceneObject.DestroyNow();
        // The object in the pool was destroyed from outside, so Pop makes a new one instead of
        // returning it.
        Assert.Equal("new", pool.Pop("A")!.Name);

        // An amount of 0 asks for nothing, so the first two deliveries belong to the next call.
        pool.FillPoolAsync("A", 0);
        pool.FillPoolAsync("A", 2);
        deliveries[0](New("a1"));
        pool.Clear(); // the second delivery finds a pool that was emptied meanwhile
        Assert.False(pool.isFilled);
        // Deliveries that come after Clear are still taken in. With a limit of 1, WeedOut then
        // destroys a2, the older, and keeps a3.
        deliveries[1](New("a2"));
        deliveries[0](New("a3"));
        Assert.True(pool.isFilled);
        pool.WeedOut();
        Assert.Equal("-a1 -a2", Done());
        Assert.Equal("a3", pool.Pop("A")!.Name);
    }
}
