/*
 * Checks that subscriptions, timers and singletons end together with their object or their battle,
 * and that animation callbacks come at the right moment. Each test builds objects in its own
 * World, moves time on with Step and compares the words that callbacks have added to _heard.
 * Listeners, singletons and _heard are static and outlive a test instance, so Clear runs both
 * before and after each test.
 */
using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using KilnSDK;
using Xunit;
using ZSingleton;

namespace Cinderhold.Tests.Foundation;

public sealed class EventComponentTests : IDisposable
{
    private readonly World _world = new();
    /// <summary>
    /// Static because the nested Logic and Chat write to it without holding a reference to the
    /// test.
    /// </summary>
    private static readonly List<string> _heard = [];

    public EventComponentTests() => Clear();

    public void Dispose()
    {
        Clear();
        _world.Dispose();
    }

    private static void Clear()
    {
        ZEventManager.RemoveAllListeners();
        ZSingletonManager.Destroy();
        _heard.Clear();
    }

    private sealed class Lit : ZGameEventBase<Lit>;

    private sealed class Lamp : ZBehaviourBase;

    private sealed class Logic : ZLogicBase
    {
        protected override void registerEvents() => GetEventComp().Listen<Lit>(_ => _heard.Add("logic"));
    }

    [Fact]
    public void Subscriptions_end_with_their_object()
    {
        var lamp = new SceneObject().AddComponent<Lamp>();
        var other = lamp.AddComponent<Lamp>();
        Assert.Same(lamp.GetEventComp(), other.GetEventComp());
        lamp.GetEventComp().Listen<Lit>(_ => _heard.Add("a"));
        other.GetEventComp().DefineProperty<Lit>(() => Lit.Create());
        var gone = lamp.GetEventComp().Listen<Lit>(_ => _heard.Add("b"));
        lamp.GetEventComp().RemoveListener(gone);
        // Drops whatever subscribing has triggered so far, so that the count below starts from
        // nothing.
        _heard.Clear();

        new SceneObject().AddComponent<Lamp>().GetEventComp().Listen<Lit>(_ => _heard.Add("c"));
        // Lit is defined as a property by now, so c was already answered when it subscribed. This
        // call reaches c and a but not the removed b, which makes "c c a".
        lamp.GetEventComp().NotifyProperty<Lit>();
        Assert.Equal("c c a", string.Join(" ", _heard));

        lamp.SceneObject.Destroy();
        // Destroy needs a step to take effect. The event sent after it reaches only c, since a
        // belonged to the lamp's object.
        _world.Step();
        ZEventManager.Send(Lit.Create());
        Assert.Equal("c c a c", string.Join(" ", _heard));
    }

    [Fact]
    public void The_end_of_a_battle_takes_its_logic_and_its_singletons_along()
    {
        new SceneObject().AddComponent<Logic>();
        var first = ZTimerManager.Instance;
        Assert.Equal("KilnSDK.ZTimerManager", first.SceneObject.Name);
        first.Schedule(0.04f, () => _heard.Add("late"));
        ZEventManager.Send(Lit.Create());

        ZSingletonManager.Destroy();
        _world.Step();
        ZEventManager.Send(Lit.Create());
        _world.Step(3);
        Assert.Equal(["logic"], _heard);
        // A destroyed object compares equal to null through its own ==, although the reference
        // still exists. The next check therefore compares references.
        Assert.True(first == null);
        Assert.NotSame(first, ZTimerManager.Instance);

        // Slow is scheduled first and must still come second: the due time decides, not the order
        // of the calls. The null callback must not cause an error.
        ZTimerManager.Instance.Schedule(0.05f, () => _heard.Add("slow"));
        ZTimerManager.Instance.Schedule(0.02f, () => _heard.Add("quick"));
        ZTimerManager.Instance.Schedule(0, null);
        _world.Step(5);
        Assert.Equal("logic quick slow", string.Join(" ", _heard));
        Assert.Empty(_world.Errors);
    }

    private sealed class Chat : BaseGameSingleton<Chat>
    {
        public override void ClearData() => _heard.Add("cleared");
    }

    [Fact]
    public void A_game_manager_is_found_or_made_and_forgets_its_data_until_it_goes()
    {
        var placed = new SceneObject("placed").AddComponent<Chat>();
        Assert.Same(placed, CM_Singleton<Chat>.instance);
        _world.Step();
        MessageDispatcher.Send("MSG_GAME_MANAGER_CLEAR");
        placed.SceneObject.DestroyNow();
        // The manager is destroyed by now, so "cleared" stays in the list just once.
        MessageDispatcher.Send("MSG_GAME_MANAGER_CLEAR");
        Assert.Equal(["cleared"], _heard);
        Assert.Equal("Chat", Chat.instance.SceneObject.Name);
    }

    [Fact]
    public void A_clip_calls_back_at_its_end_and_a_missing_one_at_once()
    {
        var part = new SceneObject().AddComponent<Logic>();
        // Without a ClipPlayer the length is 0 and the callback runs during the call.
        Assert.Equal(0, part.PlayAnimation("shine", () => _heard.Add("none")));
        part.AddComponent<ClipPlayer>().Add(new AnimationClip { Name = "shine", Length = 0.1f });
        Assert.Equal(0.1f, part.PlayAnimation("shine", () => _heard.Add("end")));
        Assert.True(part.PlayObjectAnimation(part.SceneObject, "shine", () => _heard.Add("end too")));
        Assert.False(part.PlayObjectAnimation(part.SceneObject, "other", () => _heard.Add("at once")));
        // With no object to play on, the callback is dropped, unlike the one for an unknown clip.
        Assert.False(part.PlayObjectAnimation(null, "shine", () => _heard.Add("never")));
        _world.Step(4);
        Assert.Equal("none|at once", string.Join("|", _heard));
        // Four steps are too short for the clip of 0.1 seconds, six are enough.
        _world.Step(2);
        Assert.Equal("none|at once|end|end too", string.Join("|", _heard));
    }
}
