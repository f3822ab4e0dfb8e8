/*
 * Checks how touches on a canvas reach their listeners, with CanvasPage as screen and finger.
 * Listen attaches callbacks that write the listener's name and the event into one list, which the
 * tests then compare, mostly with its order. One test needs no finger: it follows an object
 * through its frames to its destruction.
 */
using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class CanvasListenerTests : IDisposable
{
    private readonly CanvasPage _page = new();
    private readonly List<string> _told = [];

    public void Dispose()
    {
        _page.Dispose();
        Screen.SetSize(1080, 1920);
    }

    [Fact]
    public void A_penetrable_listener_hands_presses_and_drags_to_what_lies_under_it()
    {
        // All three lie around the middle, the last one on top. "deep" must stay silent because
        // "lower" lets nothing through, and "lower" hears no click, as clicks are not handed on.
        Listen("deep", _page.Add<EventTriggerListener>(0, 0, 300));
        Listen("lower", _page.Add<EventTriggerListener>(0, 0, 200));
        var upper = Listen("upper", _page.Add<EventTriggerListener>(0, 0, 100));
        upper.penetrable = true;
        _page.Tap();
        Assert.Equal("upper down, lower down, upper up, lower up, upper click", string.Join(", ", _told));

        _told.Clear();
        _page.Touch(0, 0);
        _page.Touch(30, 0);
        _page.Release();
        // The move of 30 makes this a drag, so no click follows.
        Assert.Equal("upper down, lower down, upper begin, lower begin, upper drag, lower drag, upper up, lower up, upper end, lower end",
            string.Join(", ", _told));
    }

    /// <summary>
    /// At a density of 96 the limit lies between 4 and 6 pixels. Twice the density puts it between
    /// 8 and 12, so 9 can still be a click.
    /// </summary>
    [Theory]
    [InlineData(96, 4, true)]
    [InlineData(96, 6, false)]
    [InlineData(192, 9, true)] // on a dense screen a finger covers more pixels
    public void A_click_may_tremble_as_far_as_the_screen_is_dense(float dpi, float way, bool isClick)
    {
        Screen.SetSize(1000, 2000, dpi);
        var listener = Listen("it", _page.Add<EventTriggerListener>());
        _page.Step();
        _page.Touch(0, 0);
        _page.Touch(way, 0);
        _page.Release();
        Assert.Equal(isClick, _told.Contains("it click"));
        // The point is the middle of the screen, where the listener lies, so it is the name that
        // makes this false.
        Assert.False(listener.IsPointPressSceneObject(new PointerEvent { Position = new(500, 1000) }, "nobody"));
    }

    [Fact]
    public void A_scaling_button_shrinks_while_pressed_and_comes_back_also_when_it_is_hidden()
    {
        var button = _page.Add<ButtonScale1>();
        button.Transform.LocalScale = new(2);
        _page.Touch(0, 0);
        _page.Step(20);
        // The button shrinks by a tenth of its own scale: 2 becomes 1.8, not 0.9.
        Assert.Equal(1.8f, button.Transform.LocalScale.X, 3);
        // The finger is still down, so hiding must bring the scale back without a release.
        button.SceneObject.SetActive(false);
        _page.Step(20);
        Assert.Equal(2, button.Transform.LocalScale.X, 3);
    }

    [Fact]
    public void Unregistering_leaves_presses_and_clicks()
    {
        Listen("it", _page.Add<EventTriggerListener>()).UnregisterAllEvents();
        _page.Tap();
        // The "up" falls silent; a tap doesn't move, so this says nothing of drags.
        Assert.Equal("it down, it click", string.Join(", ", _told));
    }

    [Fact]
    public void The_life_of_an_object_can_be_followed()
    {
        var followed = new SceneObject("followed");
        var listener = BehaviourEventListener.Get(followed);
        Assert.Same(listener, BehaviourEventListener.Get(followed));
        listener.onFirstFrame = _ => _told.Add("first");
        listener.onFrame = _ => _told.Add("frame");
        listener.onDeactivated = _ => _told.Add("off");
        listener.onObjectDestroyed = _ => _told.Add("gone");
        _page.Step();
        followed.DestroyNow();
        Assert.Equal("first, frame, off, gone", string.Join(", ", _told));
    }

    private EventTriggerListener Listen(string name, EventTriggerListener listener)
    {
        listener.onDown = (_, _) => _told.Add(name + " down");
        listener.onUp = (_, _) => _told.Add(name + " up");
        listener.onClick = (_, _) => _told.Add(name + " click");
        listener.onBeginDrag = (_, _) => _told.Add(name + " begin");
        listener.onDraging = (_, _) => _told.Add(name + " drag");
        listener.onEndDrag = (_, _) => _told.Add(name + " end");
        return listener;
    }
}
