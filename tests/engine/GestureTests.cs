using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Engine;

public sealed class GestureTests : IDisposable
{
    private readonly World _world = new();
    private readonly List<string> _told = [];

    public GestureTests()
    {
        Input.Reset();
        Gestures.Reset();
        Gestures.SimpleTap += Tell("tap");
        Gestures.LongTapStart += Tell("long");
        Gestures.SwipeStart += Tell("swipe");
        Gestures.Swipe += gesture => _told.Add("by " + gesture.DeltaPosition.X);
        Gestures.SwipeEnd += Tell("swiped");
        Gestures.DragStart += gesture => _told.Add("drag " + gesture.PickedObject!.Name);
        Gestures.DragEnd += Tell("dragged");
        Gestures.TouchUp += Tell("up");
        Gestures.Cancel += Tell("cancel");
        Gestures.PinchIn += gesture => _told.Add("in " + gesture.DeltaPinch);
        Gestures.PinchOut += gesture => _told.Add("out " + gesture.DeltaPinch);
        Gestures.PinchEnd += Tell("pinched");
        Gestures.CancelTwoFingers += Tell("three");
    }

    public void Dispose()
    {
        Gestures.Reset();
        Input.Reset();
        _world.Dispose();
    }

    private GestureHandler Tell(string what) => _ => _told.Add(what);

    // Plays one entry per frame: the x position of each finger, or "-" if the finger is up; the first one can be lifted elsewhere, as in "-150".
    private string Touch(string frames)
    {
        _told.Clear();
        foreach (var fingers in frames.Split(' ').Select(frame => frame.Split('+')))
        {
            float x = fingers[0] == "-" ? Input.PointerPosition.X : Math.Abs(float.Parse(fingers[0]));
            var frame = new InputFrame { Pointer = new Vector2(x, 100), PointerDown = !fingers[0].StartsWith('-') };
            for (int i = 1; i < fingers.Length; i++)
                if (fingers[i] != "-") frame.MoreFingers[i] = new Vector2(float.Parse(fingers[i]), 100);
            Input.Feed(frame);
            _world.Step(1, 0.1f);
        }
        return string.Join(", ", _told);
    }

    [Theory]
    [InlineData("100 104 -", "tap, up")]
    [InlineData("100 -150", "up")] // moved within one long frame
    [InlineData("100 100 100 100 100 100 100 100 -", "long, up")]
    [InlineData("100 120 150 150 -", "swipe, by 30, swiped, up")]
    [InlineData("100+200 100+180 90+170 90+- -+-", "cancel, in 20, pinched")]
    [InlineData("100 130 130+200 130+230 -+-", "swipe, cancel, swiped, out 30, pinched")]
    [InlineData("100+200 100+210 100+210+300 100+290+300 -", "cancel, out 10, pinched, three")]
    public void Fingers_make_gestures(string frames, string expected) => Assert.Equal(expected, Touch(frames));

    [Fact]
    public void A_finger_that_begins_on_an_object_drags_it_and_switches_end_what_is_under_way()
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        (camera.IsMain, camera.Orthographic) = (true, true);
        var box = new SceneObject("box").AddComponent<BoxCollider>();
        box.Size = new Vector3(100, 100, 1);
        box.Transform.Position = new Vector3(0, 0, 5);
        Assert.Equal("drag box", Touch("100 130"));
        Gestures.IsTempDisabled = true;
        Assert.Equal("drag box, cancel, dragged", string.Join(", ", _told));
        Assert.Equal("", Touch("150 - 100 -"));
        Gestures.IsTempDisabled = false;
        Assert.Equal("tap, up", Touch("100 -"));
    }

    [Theory]
    [InlineData(1, "out")]
    [InlineData(-1, "in")]
    public void The_wheel_pinches_and_up_comes_closer(float notches, string expected)
    {
        Input.Feed(new InputFrame { Wheel = notches });
        _world.Step(1, 0.02f);
        Input.Feed(new InputFrame());
        _world.Step(30, 0.02f);
        Assert.All(_told.SkipLast(1), told => Assert.StartsWith(expected, told));
        Assert.Equal("pinched", _told[^1]);
    }
}
