using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Cinderhold.Tests.Widgets;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class TextInputTests : IDisposable
{
    private readonly Interface _ui = new();

    public void Dispose()
    {
        ValidationBastideInputComponent.ResetStatic();
        StoredSettings.Delete("note");
        _ui.Dispose();
    }

    [Fact]
    public void A_checked_field_takes_typing_and_pasting_up_to_its_limit()
    {
        ValidationBastideInputComponent.RegisterValidator(new PlayerNameInputValidator());
        var field = Field<BastideUIInput>();
        var check = field.AddComponent<ValidationBastideInputComponent>();
        (check.input, check.type) = (field, "PlayerName");
        List<string> told = [];
        check.onValidResult += (text, ok, _) => told.Add($"{text} {ok}");
        check.onSubmit += () => told.Add("submit");
        _ui.Step();
        _ui.Tap(0, 0);
        _ui.Type("  守夜人");
        _ui.Press(Key.Backspace);
        Machine.Current.Clipboard = "abcdefghijklmnopqrstuvwxyz";
        _ui.Press(Key.V, Key.LeftControl);
        _ui.Press(Key.Enter);
        Assert.Equal(["守夜人 True", "守夜 False", "守夜abcdefghij False", "submit"], told);
        _ui.Press(Key.Escape);
        Assert.False(field.isSelected);
        Assert.Empty(_ui.Errors);
    }

    [Theory]
    [InlineData(InputType.Standard, "kept")]
    [InlineData(InputType.Password, "")]
    public void A_text_is_stored_for_the_next_start_unless_it_is_a_password(InputType type, string expected)
    {
        var first = Field<BastideUIInput>();
        (first.savedAs, first.inputType, first.value) = ("note", type, "kept");
        var next = Field<BastideUIInput>();
        next.savedAs = "note";
        _ui.Step();
        Assert.Equal(expected, next.value);
    }

    [Theory]
    [InlineData(true, 0, 300, "500", "300", 300)]
    [InlineData(false, 0, 300, "500", "300", 300)]
    [InlineData(true, 0, 300, "-", "7", 7)]
    [InlineData(false, 0, 300, "-", "7", 7)]
    [InlineData(true, 0, 300, "12345678901234567890", "1234567890123456789", 7)]
    [InlineData(true, 2, 300, "", "", 2)]
    [InlineData(false, 2, 300, "", "2", 2)]
    [InlineData(true, 9, 5, "6", "9", 5)] // the minimum above the maximum
    [InlineData(false, 9, 5, "6", "9", 9)]
    public void A_typed_amount_is_kept_within_its_bounds(bool hasSlider, int least, int most, string typed, string shown, int expected)
    {
        var field = Field<InputField>();
        AmountPicker picker = hasSlider ? field.AddComponent<IntSliderInputComponent>() : field.AddComponent<InputComponent>();
        picker.numInput = field;
        var chosen = 0;
        picker.onValueChange += number => chosen = number;
        if (picker is IntSliderInputComponent withSlider)
        {
            withSlider.slider = _ui.Widget<Widget>(0, 400, 100, 20).AddComponent<Slider>();
            withSlider.SetMinNum(least);
            withSlider.SetMaxNum(most);
            withSlider.SetVaule(7, true, true, true, 0);
        }
        if (picker is InputComponent plain)
        {
            plain.SetMinNum(least);
            plain.SetMaxNum(most);
            plain.SetVaule(7, true, false, true);
        }
        _ui.Step();
        (field.isSelected, field.value) = (true, typed);
        _ui.Press(Key.Enter);
        Assert.Equal((shown, expected), (field.value, chosen));
        Assert.Empty(_ui.Errors);
    }

    private T Field<T>() where T : InputField, new()
    {
        var field = _ui.Touchable(0, 0, 600, 80).AddComponent<T>();
        field.label = _ui.Widget<Label>(0, 0, 600, 80, field.Transform);
        field.label.maxLineCount = 1;
        return field;
    }
}
