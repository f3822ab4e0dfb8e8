using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Resources;
using Xunit;
using ZAD.Framework;
using ZAD.Framework.Map;
using ZAD.Framework.Resources;

namespace Cinderhold.Tests.Map;

public sealed class InstancePoolTests : IDisposable
{
    private readonly GameBundles _game = new(("bundles/Prefabs/Town/Mill.json", "{}"));
    private readonly List<SceneObject?> _given = [];

    public InstancePoolTests() => Reset();

    private static InstantiatedObjectManager Manager => InstantiatedObjectManager.instance;

    public void Dispose()
    {
        Reset();
        _game.Dispose();
    }

    [Fact]
    public void The_first_request_waits_for_the_template_and_later_ones_get_the_idle_instance_at_once()
    {
        Assert.NotEqual(0u, Manager.Get("Town/Mill", _given.Add));
        _game.Until(() => _given.Count == 1);
        Manager.Recycle(_given[0]!);
        Assert.False(_given[0]!.ActiveInHierarchy);
        Assert.Throws<InvalidOperationException>(() => Manager.Recycle(_given[0]!));
        Assert.Equal(0u, Manager.Get("Town/Mill", _given.Add));
        Assert.Same(_given[0], _given[1]);
        Assert.True(_given[1]!.ActiveInHierarchy);
    }

    [Fact]
    public void A_callback_may_withdraw_the_next_request_or_throw_and_the_others_are_served()
    {
        uint withdrawn = 0;
        Manager.Get("Town/Mill", _ => Manager.Unreqest(withdrawn));
        withdrawn = Manager.Get("Town/Mill", _ => _given.Add(null));
        Manager.Get("Town/Mill", _ => throw new InvalidOperationException("broken"));
        Manager.Get("Town/Mill", _given.Add);
        _game.Until(() => _given.Count > 0);
        Assert.NotNull(Assert.Single(_given));
        Assert.Contains("broken", Assert.Single(_game.Errors));
    }

    [Fact]
    public void A_template_that_is_never_cached_goes_with_its_last_instance()
    {
        Manager.Get("Town/Mill", mill => Manager.Recycle(mill!), InstantiatedCachedType.Never);
        Manager.Get("Town/Mill", _given.Add);
        _game.Until(() => _given.Count == 1);
        _game.Step(2);
        var resource = ResourceManager.Instance.Get("Mill") ?? ResourceManager.Instance.Get("Prefabs/Town/Mill")!;
        Assert.Equal(1, resource.ReferenceCount);
        Manager.Recycle(_given[0]!);
        Assert.Equal(0, resource.ReferenceCount);
        _game.Step();
        Assert.True(_given[0]!.IsDestroyed);
    }

    [Fact]
    public void A_missing_template_is_answered_with_none()
    {
        Manager.Get("Town/Nothing", _given.Add);
        _game.Until(() => _given.Count == 1);
        Assert.Null(_given[0]);
    }

    [Fact]
    public void An_empty_object_comes_back_reset_unless_it_was_destroyed()
    {
        SceneObject kept = SceneObjectPool.instance.Get(), lost = SceneObjectPool.instance.Get();
        kept.Transform.LocalPosition = Vector3.One;
        SceneObjectPool.instance.Recycle(kept);
        SceneObjectPool.instance.Recycle(lost);
        lost.DestroyNow();
        Assert.Same(kept, SceneObjectPool.instance.Get());
        Assert.Equal((null, Vector3.Zero), (kept.Transform.Parent, kept.Transform.LocalPosition));
    }

    [Fact]
    public void Live_models_keep_the_first_slots()
    {
        var pool = new MapModelPool(new SceneObject());
        var models = Enumerable.Range(0, 3).Select(_ => new SceneObject().AddComponent<SpriteRenderer>())
            .Select(sprite => new MapModelPoolObject(sprite.SceneObject, sprite)).ToList();
        models.ForEach(pool.AddLive);
        pool.RecycleTemplate(models[0]);
        Assert.Equal([2, 1, 0], models.Select(model => model.id));
        Assert.False(models[0].container.ActiveSelf);
    }

    private static void Reset()
    {
        InstantiatedObjectManager.ResetStatic();
        SceneObjectPool.ResetStatic();
    }
}
