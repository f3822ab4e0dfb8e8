using System;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Widgets;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class IndicatorTests : IDisposable
{
    private readonly Interface _ui = new();

    public void Dispose()
    {
        _ui.Dispose();
        Indicator.ResetStatic();
    }

    [Fact]
    public void Input_goes_off_at_once_and_the_spinner_comes_after_the_delay()
    {
        var view = Waiting();
        var other = _ui.Touchable(0, 0, 10, 10).GetComponent<BoxCollider>()!;
        Indicator.Instance.Show(7,
            new IndicatorVO { trigger = view.SceneObject, POS = INDICATOR_POS.CUSTOM, mutexArray = [other.SceneObject] });
        _ui.Step(20);
        Assert.Equal((false, false), (other.Enabled, view.indicator!.circle.ActiveSelf));
        _ui.Step(30);
        Assert.InRange(view.indicator.circle.Transform.LocalEulerAngles.Z, 60, 110);
        Assert.Equal((new Vector3(100, -50, 0), 200), (view.indicator.Transform.LocalPosition, view.indicator.mask.width));
        Indicator.Instance.Hide(7);
        Assert.Equal((true, false), (other.Enabled, view.indicator.SceneObject.ActiveSelf));
    }

    [Fact]
    public void A_name_shows_one_indicator_and_outlives_the_one_that_it_replaced()
    {
        IndicatorView first = Waiting(), second = Waiting();
        Indicator.Instance.Show("chat", new IndicatorVO { trigger = first.SceneObject });
        Indicator.Instance.Show("chat", new IndicatorVO { trigger = second.SceneObject });
        Assert.False(first.indicator!.SceneObject.ActiveSelf);
        first.SceneObject.DestroyNow();
        Assert.Same(second, Indicator.Instance.GetIndicator("chat"));
        second.SceneObject.DestroyNow();
        Assert.Null(Indicator.Instance.GetIndicator("chat"));
    }

    [Fact]
    public void A_trigger_without_an_indicator_keeps_its_input()
    {
        var area = _ui.Touchable(0, 0, 10, 10).GetComponent<BoxCollider>()!;
        Indicator.Instance.Show("list", new IndicatorVO { trigger = area.SceneObject, POS = INDICATOR_POS.LIST });
        Assert.True(area.Enabled);
    }

    private IndicatorView Waiting()
    {
        var parts = Interface.Add(_ui.Panel.Transform).AddComponent<IndicatorCircle>();
        (parts.circle, parts.indiCollider) = (Interface.Add(parts.Transform), parts.AddComponent<BoxCollider>());
        (parts.mask, parts.lblContent) =
            (_ui.Widget<SpriteWidget>(0, 0, 2, 2, parts.Transform), _ui.Widget<Label>(0, 0, 2, 2, parts.Transform));
        parts.circle.SetActive(false);
        parts.SceneObject.SetActive(false);
        var view = _ui.Widget<Widget>(0, 0, 200, 100).AddComponent<IndicatorView>();
        view.indicator = parts;
        return view;
    }
}
