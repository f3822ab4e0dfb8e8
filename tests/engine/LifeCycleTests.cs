using System;
using System.Collections.Generic;
using System.Numerics;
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
        Assert.True(child.SendUp("OnClosed", 3)); // a method without parameters is called without the argument
        Assert.False(child.SendUp("OnNothing"));
        Assert.Equal("world closed", string.Join(" ", listener.Heard));
    }

    [Theory]
    [InlineData("a.created", "a goes", "a.created a.destroyed b.created c.created")]
    [InlineData("a.created", "a leaves", "a.created b.created c.created")]
    [InlineData("a.created", "b leaves", "a.created b.created c.created")] // it is active where it went, too
    [InlineData("a.created", "b goes", "a.created c.created")]
    [InlineData("a.poked", "a goes", "a.poked a.destroyed b.poked c.poked")]
    [InlineData("a.poked", "b leaves", "a.poked c.poked")]
    [InlineData("a.paused", "b goes", "a.paused b.destroyed c.paused")]
    [InlineData("a.quit", "b goes", "a.quit b.destroyed c.quit")]
    [InlineData("a.destroyed", "a goes", "a.destroyed b.destroyed c.destroyed")]
    [InlineData("a.destroyed", "root goes", "a.destroyed b.destroyed c.destroyed")]
    [InlineData("a.destroyed", "a leaves", "a.destroyed b.destroyed c.destroyed")] // too late for it
    [InlineData("a.destroyed", "b leaves", "a.destroyed c.destroyed b.frame")]
    [InlineData("b.destroyed", "a goes", "a.destroyed b.destroyed c.destroyed")]
    [InlineData("b.destroyed", "a blinks", "a.destroyed b.destroyed c.destroyed")]
    [InlineData("c.destroyed", "a breeds", "a.destroyed b.destroyed c.destroyed d.created d.destroyed")]
    public void A_call_that_changes_the_tree_costs_no_other_its_own(string when, string deed, string expected)
    {
        var root = new SceneObject("root", active: false);
        var named = new Dictionary<string, SceneObject> { ["root"] = root };
        foreach (string name in (string[])["a", "b", "c"]) named[name] = Child(root, name);
        var (who, call) = (named[deed.Split(' ')[0]], when[2..]);
        named[when[..1]].GetComponent<Meddler>()!.Deed = (call, deed.Split(' ')[1] switch
        {
            "goes" => who.DestroyNow,
            "leaves" => () => who.Transform.SetParent(null),
            "breeds" => () => Child(who, "d"),
            _ => () => { who.SetActive(false); who.SetActive(true); }
            ,
        });

        root.SetActive(true);
        if (call != "created") _told.Clear();
        if (call == "poked") root.SendDown("OnPoked");
        if (call == "quit") GameLoop.End();
        if (call == "destroyed") root.DestroyNow();
        GameLoop.SetPaused(call == "paused");
        _world.Step();
        // Calls in the next frame count only after a destruction, because a destroyed component must not receive any.
        if (call != "destroyed") _told.RemoveAll(told => told.EndsWith(".frame"));
        Assert.Equal(expected, Told());
        Assert.Empty(_world.Errors);
    }

    [Theory]
    [InlineData("created", "a.created a.destroyed a.created a.poked")]
    [InlineData("poked", "a.created a.created a.poked a.destroyed a.poked")]
    public void A_component_that_destroys_itself_leaves_the_next_its_call(string call, string expected)
    {
        var both = new SceneObject("a", active: false);
        var first = both.AddComponent<Meddler>();
        first.Deed = (call, first.DestroyNow);
        both.AddComponent<Meddler>();
        both.SetActive(true);
        both.Send("OnPoked");
        Assert.Equal(expected, Told());
    }

    [Fact]
    public void An_object_knows_its_place_to_the_last_and_never_comes_back()
    {
        var (parent, pool) = (new SceneObject("parent"), new SceneObject("pool"));
        var child = Child(parent, "a");
        parent.Transform.Position = Vector3.UnitX;
        (Vector3, int) last = default;
        child.GetComponent<Meddler>()!.Deed = ("destroyed", () => last = (child.Transform.Position, parent.Transform.ChildCount));
        child.DestroyNow();
        Assert.Equal((Vector3.UnitX, 0), last);

        child.Transform.SetParent(pool.Transform);
        child.SetActive(false);
        child.SetActive(true);
        Assert.Equal((0, false), (pool.Transform.ChildCount, child.ActiveInHierarchy));
    }

    [Fact]
    public void Every_kind_of_call_goes_by_age_not_by_activation_or_place()
    {
        var older = new SceneObject("a", active: false);
        older.AddComponent<Overlaid>();
        var younger = new SceneObject("b").AddComponent<Debugged>();
        older.Transform.SetParent(younger.Transform);
        older.SetActive(true);
        GameLoop.SetFocused(false);
        _world.Step();
        GameLoop.End();
        Assert.Equal("a.focus@1 b.focus@1 a.first b.first a.overlay b.overlay a.quit b.quit", Told());
    }

    [Fact]
    public void What_fails_outside_of_a_component_stops_neither_the_frame_nor_the_next_listener()
    {
        var (builder, width) = (Cinderhold.Engine.Scenes.Builder, Screen.Width);
        Action listeners = Fail;
        listeners += () => _told.Add("heard");
        Action<string, SceneLoadMode> loaded = (_, _) => Fail();
        Action<string, string, LogKind> written = (_, _, _) => Fail();
        GameLoop.Moving += listeners;
        Screen.Resized += listeners;
        Log.Written += written;
        Cinderhold.Engine.Scenes.Loaded += loaded;
        Cinderhold.Engine.Scenes.Builder = _ => Fail();
        try
        {
            Screen.SetSize(width + 1, Screen.Height);
            new SceneObject().Transform.Destroy();
            Cinderhold.Engine.Scenes.Load("next");
            _world.Step();
        }
        finally
        {
            GameLoop.Moving -= listeners;
            Screen.Resized -= listeners;
            Log.Written -= written;
            Cinderhold.Engine.Scenes.Loaded -= loaded;
            Cinderhold.Engine.Scenes.Builder = builder;
            Screen.SetSize(width, Screen.Height);
        }
        Assert.Equal(("heard heard", 5), (Told(), _world.Errors.Count));

        static void Fail() => throw new InvalidOperationException("on purpose");
    }

    private static SceneObject Child(SceneObject parent, string name)
    {
        var child = new SceneObject(name);
        child.Transform.SetParent(parent.Transform);
        child.AddComponent<Meddler>();
        return child;
    }

    private sealed class Meddler : Component
    {
        public (string In, Action Do) Deed;
        private void OnCreated() => Tell("created");
        private void OnFrame() => Tell("frame");
        private void OnPoked() => Tell("poked");
        private void OnPauseChanged(bool paused) => Tell("paused");
        private void OnAppQuit() => Tell("quit");
        private void OnObjectDestroyed() => Tell("destroyed");

        private void Tell(string what)
        {
            _told.Add($"{Name}.{what}");
            if (Deed.In == what) Deed.Do();
        }
    }

    private class Queuer : Component
    {
        private void OnFocusChanged(bool focused) => _told.Add($"{Name}.focus@{Time.FrameCount}");
        private void OnFirstFrame() => _told.Add($"{Name}.first");
        private void OnAppQuit() => _told.Add($"{Name}.quit");
    }

    private sealed class Overlaid : Queuer
    {
        private void OnDrawOverlay() => _told.Add($"{Name}.overlay");
    }

    private sealed class Debugged : Queuer
    {
        private void OnDebugGui() => _told.Add($"{Name}.overlay");
    }

    private sealed class Listener : Component
    {
        public readonly List<string> Heard = [];
        private void OnOpenChat(string channel) => Heard.Add(channel);
        private void OnClosed() => Heard.Add("closed");
    }
}
