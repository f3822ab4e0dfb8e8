using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;
using EngineScenes = Cinderhold.Engine.Scenes;

namespace Cinderhold.Tests.Assets;

public sealed class CopyTests : IDisposable
{
    private readonly World _world = new();

    public void Dispose() => _world.Dispose();

    [Authored]
    private class Reward
    {
        public string Name = "";
        public SceneObject? Target;
    }

    private sealed class DoubledReward : Reward
    {
        public int Times;
    }

    [Authored]
    private struct Slot
    {
        public Transform? Place;
        public int Count;
    }

    private sealed class Chest : Component
    {
        public int Gold;
        [Authored] private string _secret = "none";
        [NotAuthored] public int Opened;
        public Chest? Sister;
        public SceneObject? Outside;
        public List<Reward> Rewards = [];
        public Slot[] Slots = [];
        public Action? OnOpen;
        public Dictionary<string, int> Index = [];

        [NotAuthored] public string Seen = "";

        public string Secret { get => _secret; set => _secret = value; }

        private void OnCreated() => Seen = $"{Gold} {_secret} {Sister?.Gold} {SceneObject.GetComponentsInChildren<Chest>().Count}";
    }

    [Fact]
    public void A_copy_has_the_authored_values_and_refers_to_its_own_parts()
    {
        var outside = new SceneObject("outside");
        var root = new SceneObject("chest") { Layer = 9 };
        var child = new SceneObject("lid");
        child.Transform.SetParent(root.Transform);
        child.Transform.LocalPosition = new Vector3(0, 1, 0);
        var lid = child.AddComponent<Chest>();
        lid.Gold = 5;
        var chest = root.AddComponent<Chest>();
        chest.Gold = 3;
        chest.Secret = "map";
        chest.Opened = 7;
        chest.Sister = lid;
        chest.Outside = outside;
        chest.Rewards = [new Reward { Name = "coin", Target = child }, new DoubledReward { Name = "gem", Times = 2 }];
        chest.Slots = [new Slot { Place = child.Transform, Count = 4 }];
        chest.OnOpen = () => { };

        var copy = EngineObject.Copy(chest);

        Assert.Equal(("chest(Clone)", 9), (copy.Name, copy.SceneObject.Layer));
        var copiedLid = copy.Transform.GetChild(0);
        Assert.Equal(("lid", new Vector3(0, 1, 0)), (copiedLid.Name, copiedLid.LocalPosition));
        Assert.Equal((3, "map", 0), (copy.Gold, copy.Secret, copy.Opened));
        Assert.Same(copiedLid.GetComponent<Chest>(), copy.Sister);
        Assert.Same(outside, copy.Outside);
        Assert.NotSame(chest.Rewards[0], copy.Rewards[0]);
        Assert.Equal(("coin", copiedLid.SceneObject), (copy.Rewards[0].Name, copy.Rewards[0].Target));
        Assert.Equal(2, Assert.IsType<DoubledReward>(copy.Rewards[1]).Times);
        Assert.Equal((copiedLid, 4), (copy.Slots[0].Place, copy.Slots[0].Count));
        Assert.Same(child.Transform, chest.Slots[0].Place);
        Assert.Null(copy.OnOpen);
        Assert.Equal("3 map 5 2", copy.Seen); // all values were set and all parts were active before the first call
        Assert.Empty(_world.Errors);
    }

    [Theory]
    [InlineData(false, 11, 1)]
    [InlineData(true, 1, 0.5f)]
    public void A_copy_under_a_parent_keeps_its_local_or_its_world_placement(bool keepWorld, float x, float scale)
    {
        var parent = new SceneObject("parent");
        parent.Transform.Position = new Vector3(10, 0, 0);
        parent.Transform.LocalScale = new Vector3(2, 2, 2);
        var original = new SceneObject("one");
        original.Transform.Position = new Vector3(0.5f, 0, 0);
        if (keepWorld) original.Transform.Position = new Vector3(1, 0, 0);

        var copy = EngineObject.Copy(original, parent.Transform, keepWorld);
        Assert.Equal((x, scale), (copy.Transform.Position.X, copy.Transform.LocalScale.X));
        Assert.Single(parent.Transform.Children);
        Assert.Equal(2, EngineScenes.Roots.Count);
    }

    private sealed class Sleeper : Component
    {
        public static readonly List<string> Told = [];
        private void OnCreated() => Told.Add($"{Name} created");
        private void OnActivated() => Told.Add($"{Name} activated");
    }

    [Fact]
    public void Parts_that_are_switched_off_begin_to_live_later()
    {
        var root = new SceneObject("root", active: false);
        root.AddComponent<Sleeper>();
        new SceneObject("hidden", active: false).Transform.SetParent(root.Transform);
        root.Transform.GetChild(0).AddComponent<Sleeper>();
        var disabled = new SceneObject("disabled");
        disabled.Transform.SetParent(root.Transform);
        disabled.AddComponent<Sleeper>().Enabled = false;
        Sleeper.Told.Clear();

        var copy = EngineObject.Copy(root);
        Assert.Empty(Sleeper.Told);
        copy.SetActive(true);
        Assert.Equal(["root(Clone) created", "root(Clone) activated", "disabled created"], Sleeper.Told);
    }

    [Fact]
    public void Copying_costs_little_more_memory_than_the_copies()
    {
        var original = new SceneObject("cell");
        original.AddComponent<Chest>();
        EngineObject.Copy(original).DestroyNow();
        long before = GC.GetAllocatedBytesForCurrentThread();
        const int count = 1000;
        for (int i = 0; i < count; i++) EngineObject.Copy(original);
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / count, 1, 1500);
    }
}
