using System;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Tests.Widgets;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class LabelSpriteButtonTests : IDisposable
{
    private readonly Interface _ui = new();
    private readonly ScaledLabelSpriteComponent _button;
    private readonly Panel _effects;

    public LabelSpriteButtonTests()
    {
        _effects = Interface.Add(_ui.Root.Transform, "effects").AddComponent<Panel>();
        _effects.depth = 99;
        UIContainer.effectLayer = _effects;
        var background = _ui.Widget<SpriteWidget>(0, 0, 200, 100);
        background.spriteName = "plain";
        background.AddComponent<BoxCollider>();
        background.ResizeCollider();
        var label = _ui.Widget<Label>(0, 0, 100, 40, background.Transform);
        (label.effectStyle, label.effectColor) = (LabelEffect.Outline, Color.Red);
        _button = background.AddComponent<ScaledLabelSpriteComponent>();
        _button.SetValue();
        _ui.Step();
    }

    public void Dispose()
    {
        ScaledLabelSpriteComponent.ClearAllCacheObject();
        UIContainer.ResetStatic();
        Assert.Empty(_ui.Errors);
        _ui.Dispose();
    }

    private int Effects => _effects.Transform.Children.Count(child => child.SceneObject.ActiveSelf);

    [Theory]
    [InlineData(5, 1)]
    [InlineData(6, 0)]
    public void A_quick_tap_lets_a_bright_copy_swell(int frames, int effects)
    {
        _ui.Down(0, 0);
        _ui.Step(frames - 1);
        Assert.True(_button.Transform.LocalScale.X > 1);
        _ui.Up();
        Assert.Equal(effects, Effects);
        _ui.Step(30);
        Assert.Equal((0, 1), (Effects, _button.Transform.LocalScale.X));
    }

    [Fact]
    public void A_second_tap_ends_the_first_copy()
    {
        _ui.Tap(0, 0);
        _ui.Step(2);
        _ui.Tap(0, 0);
        Assert.Equal(1, Effects);
        _button.SceneObject.SetActive(false);
        Assert.Equal(0, Effects);
    }

    [Fact]
    public void Switched_off_under_the_finger_it_shrinks_back_and_can_be_pressed_again()
    {
        _ui.Down(0, 0);
        _ui.Step(30);
        _button.interactive = false;
        _ui.Up();
        _ui.Step(30);
        Assert.Equal(1, _button.Transform.LocalScale.X);
        _button.interactive = true;
        _ui.Tap(0, 0);
        Assert.Equal(1, Effects);
    }

    [Fact]
    public void Switched_off_it_is_gray_and_cannot_be_pressed()
    {
        _button.interactive = false;
        Assert.True(_button.disableBg && !_button.enableCollider);
        Assert.Equal((new Color(0.92f, 0.91f, 0.91f), new Color(0.25f, 0.25f, 0.25f)), (_button.label!.color, _button.label.effectColor));
        _ui.Tap(0, 0);
        Assert.Equal(1, _button.Transform.LocalScale.X);
        _button.interactive = true;
        Assert.Equal((Color.White, Color.Red, "plain", true), (_button.label.color, _button.label.effectColor, _button.bgUrl, _button.enableCollider));
    }
}
