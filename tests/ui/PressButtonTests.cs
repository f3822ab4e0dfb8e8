/*
 * Drives canvas buttons with simulated touches and checks which events they tell, and how scale
 * and colour answer to a press. Make adds a button whose down, up and click callbacks write its
 * name into _told, so the joined text shows both what happened and in which order. The page and
 * the list are made anew for each test, and Dispose closes the page.
 */
using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Tessary.UiEx;
using Xunit;

namespace Cinderhold.Tests.Ui;

/// <summary>The canvas button that shrinks and darkens, and others with it.</summary>
public sealed class PressButtonTests : IDisposable
{
    private readonly CanvasPage _page = new();
    private readonly List<string> _told = [];

    public void Dispose() => _page.Dispose();

    /// <summary>
    /// The rows sit on both limits: a finger that moves 29 still clicks and one that moves 30 does
    /// not, and 25 frames still make a click while 26 do not.
    /// </summary>
    [Theory]
    [InlineData(29, 25, "A down, A up, A click")]
    [InlineData(30, 25, "A down, A up")]
    [InlineData(0, 26, "A down, A up")] // held for too long
    public void A_click_is_short_and_ends_near_where_it_began(float way, int frames, string told)
    {
        Make("A", 200);
        _page.Touch(0, 0);
        _page.Step(frames - 2);
        _page.Touch(way, 0);
        _page.Release();
        Assert.Equal(told, string.Join(", ", _told));
    }

    [Fact]
    public void What_lies_under_a_penetrable_button_is_pressed_but_not_clicked()
    {
        Make("lower", 200);
        Make("upper", 100).penetrable = true;
        _page.Tap();
        Assert.Equal("upper down, lower down, upper up, upper click, lower up", string.Join(", ", _told));
    }

    [Fact]
    public void It_shrinks_and_darkens_with_all_that_press_with_it()
    {
        var button = Make("A", 100);
        var friend = _page.Add<CanvasImage>(300, 0);
        friend.Color = new Color(1, 0.5f, 0);
        button.colorTweenDuration = 0;
        button.AddPressChild(friend.SceneObject);
        _page.Touch(0, 0);
        _page.Step(5);
        Assert.Equal((0.95f, 0.95f), (button.Transform.LocalScale.X, friend.Transform.LocalScale.Y));
        // The press multiplies the friend's own colour by 200 / 255, so its green goes from 0.5 to
        // 100 / 255 and its blue stays 0.
        Assert.Equal(new Color(200 / 255f, 100 / 255f, 0), friend.Color);
        _page.Release();
        _page.Step(5);
        Assert.Equal((1, 1), (button.Transform.LocalScale.X, friend.Transform.LocalScale.Y));
        Assert.Equal(new Color(1, 0.5f, 0), friend.Color);
    }

    private UIButton Make(string name, float size)
    {
        var button = _page.Add<UIButton>(size: size);
        button.onPointerDown = () => _told.Add(name + " down");
        button.onPointerUp = (_, _) => _told.Add(name + " up");
        button.SetClick(_ => _told.Add(name + " click"));
        return button;
    }
}
