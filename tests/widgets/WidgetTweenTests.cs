using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Widgets;

public sealed class WidgetTweenTests : IDisposable
{
    private readonly World _world = new();
    private readonly SceneObject _thing = new("thing");
    public void Dispose() => _world.Dispose();

    private string Xs(int frames)
    {
        var seen = new List<float>();
        for (int i = 0; i < frames; i++)
        {
            _world.Step(1, 0.1f);
            seen.Add(MathF.Round(_thing.Transform.LocalPosition.X, 2));
        }
        return string.Join(" ", seen);
    }

    [Theory]
    [InlineData(WidgetTween.Style.Once, "0 0 5 10 10 10")]
    [InlineData(WidgetTween.Style.Loop, "0 0 5 0 5 0")]
    [InlineData(WidgetTween.Style.PingPong, "0 0 5 10 5 0")]
    public void It_runs_in_its_style_after_its_delay(WidgetTween.Style style, string expected)
    {
        var tween = TweenPosition.Begin(_thing, 0.2f, new(10, 0, 0), 0.1f);
        tween.style = style;
        Assert.Equal(expected, Xs(6));
        Assert.Equal(style != WidgetTween.Style.Once, tween.Enabled);
    }

    [Fact]
    public void Its_end_is_told_once_and_may_send_it_back()
    {
        var told = new List<float>();
        var tween = TweenPosition.Begin(_thing, 0.2f, new(10, 0, 0));
        tween.AddOnFinished(() => { told.Add(tween.value.X); tween.PlayReverse(); }, oneShot: true);
        Assert.Equal("0 5 10 10 5 0 0", Xs(7));
        Assert.Equal([10f], told);
        tween.PlayForward();
        tween.ResetToBeginning();
        Assert.Equal("0 5 10", Xs(3));
        tween.Toggle();
        Assert.Equal("10 5", Xs(2));
    }

    [Fact]
    public void Without_time_it_is_at_its_end_at_once()
    {
        var tween = TweenAlpha.Begin(_thing.AddComponent<Widget>().SceneObject, 0, 0.25f);
        Assert.Equal((0.25f, false, 1f), (_thing.GetComponent<Widget>()!.alpha, tween.Enabled, tween.Progress));
        Assert.Same(tween, TweenAlpha.Begin(_thing, 1, 1));
        Assert.True(tween.Enabled);
    }
}
