using System;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Shell;

public sealed class LoadingScreenTests : IDisposable
{
    private readonly World _world = new();
    private readonly LoadingComponent _screen = new SceneObject("LoadingComponent").AddComponent<LoadingComponent>();

    public LoadingScreenTests()
    {
        _screen.percentLabel = new SceneObject("percent").AddComponent<Label>();
        _screen.tipPanel = new SceneObject("tip").AddComponent<Panel>();
        PreLoadView._loadingComponent = _screen;
    }

    public void Dispose()
    {
        PreLoadView.ResetStatic();
        _world.Dispose();
    }

    [Theory]
    [InlineData(0.05f, "05.0%")]
    [InlineData(0.618f, "61.8%")]
    [InlineData(1.2f, "100.0%")]
    public void Progress_is_shown_with_one_decimal(float value, string text)
    {
        _screen.SetCurrentProgress(value);
        Assert.Equal(text, _screen.percentLabel!.text);
    }

    [Fact]
    public void The_bar_moves_fifteen_points_a_second()
    {
        PreLoadView.SetProgressPercent(0.2f);
        PreLoadView.TweenProgressTo(0.618f);
        _world.Step(135); // 2.7 seconds
        Assert.NotEqual("61.8%", _screen.percentLabel!.text);
        _world.Step(6);
        Assert.Equal("61.8%", _screen.percentLabel!.text);
    }
}
