using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class GameButtonTests : IDisposable
{
    private readonly CanvasPage _page = new();
    private readonly GameButton _button;
    private readonly List<string> _told = [];

    public GameButtonTests()
    {
        _button = _page.Add<GameButton>();
        _button.onEnableClick.AddListener(() => _told.Add("click"));
        _button.onUnEnableClick.AddListener(() => _told.Add("no"));
        _button.AddListener(Message);
        _button.AddListener(Message); // once is enough
        _button.OnButtonPointerDown = () => _told.Add("down");
    }

    public void Dispose() => _page.Dispose();

    private void Message(object sender) => _told.Add(sender == (object)_button ? "message" : "stranger");

    [Fact]
    public void It_shrinks_under_the_finger_also_while_the_game_is_paused()
    {
        _button.Transform.LocalScale = new Vector3(1); // its size at rest was noted when it was made
        Time.Scale = 0;
        _page.Touch(0, 0);
        _page.Step(3);
        Assert.Equal(0.95f, _button.Transform.LocalScale.X, 4);
        _page.Release();
        _page.Step(3);
        Assert.Equal(1, _button.Transform.LocalScale.X, 4);
        Time.Scale = 1;
    }

    [Theory]
    [InlineData(true, "down click message")]
    [InlineData(false, "down no")]
    public void A_disabled_button_tells_of_clicks_apart(bool enabled, string told)
    {
        _button.SetButtonEnable(enabled);
        _page.Tap();
        Assert.Equal(told, string.Join(' ', _told));
    }

    [Fact]
    public void The_tutorial_gets_one_click_for_itself()
    {
        (_button.IsBanFunction, _button.TriggerGuideID) = (true, 7);
        _button.onGuideClick.AddListener(() => _told.Add("guide"));
        _page.Tap();
        Assert.Equal((false, 0), (_button.IsBanFunction, _button.TriggerGuideID));
        _page.Tap();
        Assert.Equal("down guide down click message", string.Join(' ', _told));
    }

    [Fact]
    public void A_click_counts_only_on_the_picture()
    {
        var parts = _page.Add<CanvasImage>(48, 0, 20, _button.Transform);
        _page.Touch(0, 0);
        _page.Touch(55, 0); // on a part of the button beside its own picture
        _page.Release();
        Assert.Equal("down", string.Join(' ', _told));
        Assert.True(parts.RaycastTarget);
    }

    [Fact]
    public void A_sound_past_the_last_one_is_not_taken()
    {
        _button.ClickSoundNames = [3, 5];
        _button.SetMusicIndex(1);
        _button.SetMusicIndex(2);
        Assert.Equal((1, true), (_button.PlaySoundNameIndex, _button.isSetMusci));
    }
}
