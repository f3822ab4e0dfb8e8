using System;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Map;

public sealed class ScreenMoveTests : IDisposable
{
    private readonly World _world = new();
    private readonly Transform _picture = new SceneObject("picture").Transform;
    private readonly ScreenMoveCtl _mover;

    // At scale 1 the allowed range is 1.2 times the given one: 120 across, 1200 up and down.
    public ScreenMoveTests()
    {
        new SceneObject("frames").AddComponent<RunTimer>();
        _mover = new ScreenMoveCtl(_picture, new Vector2(1, 2), new Vector2(-100, 100), new Vector2(-1000, 1000), 2);
        _mover.OnOpen();
        WidgetInput.Focused = null;
    }

    private Vector2 Place => _picture.LocalPosition.XY();

    public void Dispose()
    {
        Input.Feed(new InputFrame());
        Input.Reset();
        WidgetInput.Focused = null;
        RunTimer.ResetStatic();
        _world.Dispose();
    }

    [Theory]
    [InlineData(false, false, 300, 400)] // 30 a frame, less 7.2 % each frame
    [InlineData(true, false, 0, 0)]
    [InlineData(false, true, 0, 0)]
    public void A_release_flings_unless_the_mouse_rested_or_an_element_was_clicked(bool rests, bool isClick, float least, float most)
    {
        Frame(new(0, 0));
        Frame(new(0, 30));
        Assert.Equal(new Vector2(0, 30), Place);
        if (rests) Frame(new(0, 30));
        ScreenMoveCtl.isClickElement = isClick;
        Rest();
        Assert.InRange(Place.Y - 30, least, most);
        Assert.False(ScreenMoveCtl.isClickElement);
    }

    [Fact]
    public void Beyond_the_range_a_drag_is_damped_and_springs_back()
    {
        Frame(new(0, 0));
        Frame(new(130, 0));
        Frame(new(230, 0));
        Assert.Equal(160, Place.X, 0.01f);
        Frame(new(1230, 0));
        Assert.Equal(240, Place.X, 0.01f);
        Rest();
        Assert.Equal(120, Place.X, 0.01f);
    }

    [Theory]
    [InlineData("ground", true)]
    [InlineData("stop", true)]
    [InlineData("button", false)]
    public void Only_a_press_on_the_target_or_a_named_box_pans(string pressed, bool pans)
    {
        var ground = new SceneObject("ground");
        _mover.InitTargetObj(ground, "stop");
        WidgetInput.Focused = pressed == "ground" ? ground : new SceneObject(pressed);
        Frame(new(0, 0));
        Frame(new(0, 50));
        Assert.Equal(pans ? 50 : 0, Place.Y);
    }

    [Fact]
    public void A_pinch_overshoots_springs_back_and_leaves_the_drag_to_the_finger_that_stays()
    {
        Frame(new(-100, 0), new(100, 0));
        Frame(new(-101, 0), new(101, 0));
        Assert.Equal(1, _mover.CurrentScale);
        Frame(new(-600, 0), new(600, 0));
        Assert.Equal(2.1f, _picture.LocalScale.X, 0.001f);
        Frame(null, new(600, 0));
        Frame(null, new(600, 20));
        Assert.Equal(new Vector2(0, 20), Place);
        Rest();
        Assert.Equal(2, _picture.LocalScale.X);
    }

    [Fact]
    public void A_move_calls_back_once_and_the_layers_lag_behind()
    {
        Transform middle = new SceneObject("middle").Transform, distant = new SceneObject("distant").Transform;
        _mover.SetDepthOfField(middle, distant);
        int arrivals = 0;
        _mover.SkipMoveTo(new Vector2(0, 500), () => arrivals++, 2);
        _world.Step();
        Assert.Equal((20, 0), (MathF.Round(Place.Y), arrivals));
        Rest();
        Assert.Equal((500, -25, -110, 1), (Place.Y, MathF.Round(middle.LocalPosition.Y), MathF.Round(distant.LocalPosition.Y), arrivals));
    }

    private void Frame(Vector2? mouse, Vector2? finger = null)
    {
        var frame = new InputFrame { Pointer = mouse ?? Input.PointerPosition, PointerDown = mouse != null };
        if (finger is { } second) frame.MoreFingers[1] = second;
        Input.Feed(frame);
        _world.Step();
    }

    private void Rest()
    {
        for (int i = 0; i < 200; i++) Frame(null);
    }
}
