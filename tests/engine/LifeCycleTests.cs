using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Engine;

public sealed class LifeCycleTests : IDisposable
{
    private static readonly List<string> _told = [];
    private readonly World _world = new();

    public LifeCycleTests() => _told.Clear();
    public void Dispose() => _world.Dispose();

    private class Teller : Component
    {
        public bool Throws;
        protected void Tell(string what) => _told.Add($"{Name}.{what}");
        private void OnCreated() => Tell("created");
        private void OnActivated() => Tell("activated");
        private void OnFirstFrame() => Tell("first");
        protected virtual void OnFrame()
        {
            Tell("frame");
            if (Throws) throw new InvalidOperationException("on purpose");
        }
        private void OnLateFrame() => Tell("late");
        private void OnFixedStep() => Tell("fixed");
        private void OnDeactivated() => Tell("deactivated");
        private void OnObjectDestroyed() => Tell("destroyed");
    }

    private sealed class Heir : Teller
    {
        protected override void OnFrame() => Tell("heir's frame");
    }

    private static string Told()
    {
        string all = string.Join(" ", _told);
        _told.Clear();
        return all;
    }

    [Fact]
    public void Calls_come_in_their_order_and_private_ones_are_found()
    {
        var one = new SceneObject("a");
        one.AddComponent<Teller>();
        new SceneObject("b").AddComponent<Heir>();
        Assert.Equal("a.created a.activated b.created b.activated", Told());

        _world.Step();
        Assert.Equal("a.first b.first a.frame b.heir's frame a.late b.late", Told());
        _world.Step();
        Assert.Equal("a.fixed b.fixed a.frame b.heir's frame a.late b.late", Told());

        one.SetActive(false);
        _world.Step();
        Assert.Equal("a.deactivated b.fixed b.heir's frame b.late", Told());

        one.SetActive(true);
        _world.Step();
        Assert.Equal("a.activated a.fixed b.fixed a.frame b.heir's frame a.late b.late", Told());

        one.Destroy();
        Assert.True(one != null);
        _world.Step();
        Assert.Equal("a.fixed b.fixed a.frame b.heir's frame a.late b.late a.deactivated a.destroyed", Told());
        Assert.True(one == null);
    }

    [Fact]
    public void On_an_inactive_object_life_begins_at_first_activation()
    {
        var parent = new SceneObject("parent", active: false);
        var child = new SceneObject("child");
        child.Transform.SetParent(parent.Transform);
        child.AddComponent<Teller>();
        _world.Step();
        Assert.Equal("", Told());
        parent.SetActive(true);
        Assert.Equal("child.created child.activated", Told());
    }

    [Fact]
    public void An_error_in_one_call_ends_only_that_call()
    {
        new SceneObject("a").AddComponent<Teller>().Throws = true;
        new SceneObject("b").AddComponent<Teller>();
        _world.Step();
        Assert.Equal("a.created a.activated b.created b.activated a.first b.first a.frame b.frame a.late b.late", Told());
        Assert.Contains("on purpose", Assert.Single(_world.Errors));
    }

    [Fact]
    public void Destroyed_things_equal_null_but_stay_themselves_as_keys()
    {
        var thing = new SceneObject("thing");
        var part = thing.AddComponent<Teller>();
        var known = new Dictionary<EngineObject, int> { [part] = 7 };
        thing.DestroyNow();
        Assert.True(thing == null && part == null && null == part && !(part != null));
        Assert.Equal(7, known[part!]);
        Assert.Null(SceneObject.Find("thing"));
    }

    [Theory]
    [InlineData("CameraContainer/LogicMainCamera", true)]
    [InlineData("LogicMainCamera", true)]
    [InlineData("CameraContainer/Hidden", false)] // inactive objects are not found
    [InlineData("Camera", false)]
    public void Objects_are_found_by_name_and_path(string path, bool found)
    {
        var container = new SceneObject("CameraContainer");
        new SceneObject("LogicMainCamera").Transform.SetParent(container.Transform);
        new SceneObject("Hidden", active: false).Transform.SetParent(container.Transform);
        Assert.Equal(found, SceneObject.Find(path) != null);
    }

    [Fact]
    public void Fifty_fixed_steps_run_in_a_second_whatever_the_frame_rate()
    {
        new SceneObject("a").AddComponent<Teller>();
        _world.Step(60, 1 / 60f);
        Assert.InRange(_told.FindAll(t => t == "a.fixed").Count, 49, 50);
    }

    [Fact]
    public void A_message_by_name_reaches_the_first_parent_that_has_the_method()
    {
        var parent = new SceneObject("parent");
        var listener = parent.AddComponent<Listener>();
        var child = new SceneObject("child");
        child.Transform.SetParent(parent.Transform);
        Assert.True(child.SendUp("OnOpenChat", "world"));
        Assert.True(child.SendUp("OnClosed", 3)); // a method without arguments is called without
        Assert.False(child.SendUp("OnNothing"));
        Assert.Equal("world closed", string.Join(" ", listener.Heard));
    }

    private sealed class Listener : Component
    {
        public readonly List<string> Heard = [];
        private void OnOpenChat(string channel) => Heard.Add(channel);
        private void OnClosed() => Heard.Add("closed");
    }
}
