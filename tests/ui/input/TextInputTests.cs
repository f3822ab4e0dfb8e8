using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Cinderhold.Tests.Widgets;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class TextInputTests : IDisposable
{
    private const string KeyboardClass = "com.android.keyboard.AndroidKeyboard";

    private readonly Interface _ui = new();

    public void Dispose()
    {
        ValidationBastideInputComponent.ResetStatic();
        StoredSettings.Delete("note");
        Java.Define(KeyboardClass, static () => new DesktopKeyboard());
        AndroidKeyboard.ResetStatic();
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

    [Fact]
    public void Enter_submits_the_letters_that_came_in_its_frame()
    {
        var field = Field<BastideUIInput>();
        string? submitted = null;
        EventDelegate.Add(field.onSubmit, () => submitted = field.value);
        _ui.Step();
        _ui.Tap(0, 0);
        _ui.Type("the");
        _ui.Type("re?", Key.Enter);
        Assert.Equal("there?", submitted);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void An_on_screen_keyboard_edits_in_place_of_the_field(bool isCanceled, int expectedSubmits)
    {
        var keyboard = new ScreenKeyboard();
        Java.Define(KeyboardClass, () => keyboard);
        Assert.Equal(PlatformType.Android, PlatformManager.platformType);
        var field = Field<BastideUIInput>();
        var submits = 0;
        (field.characterLimit, field.value) = (5, "ab");
        EventDelegate.Add(field.onSubmit, () => submits++);
        _ui.Step();
        _ui.Tap(0, 0);
        Assert.Equal((true, "ab"), (keyboard.Shown, keyboard.Text));
        keyboard.Text = "abcdefg";
        _ui.Step();
        Assert.Equal(("abcde", "abcde"), (field.value, keyboard.Text));
        (keyboard.Done, keyboard.Canceled) = (true, isCanceled);
        _ui.Step();
        Assert.Equal((expectedSubmits, false, false), (submits, field.isSelected, keyboard.Shown));
        Assert.Empty(_ui.Errors);
    }

    [Fact]
    public void Tab_goes_on_to_the_next_field()
    {
        BastideUIInput next = Field<BastideUIInput>(), first = Field<BastideUIInput>();
        first.selectOnTab = next.SceneObject;
        _ui.Step();
        first.isSelected = true;
        _ui.Press(Key.Tab);
        _ui.Type("a");
        Assert.Equal(("", "a"), (first.value, next.value));
    }

    [Theory]
    [InlineData("note", InputType.Standard, "kept")]
    [InlineData("note", InputType.Password, "")]
    [InlineData("DesktopLoginToken", InputType.Standard, "")] // a template must not show or change the login
    public void A_text_is_stored_for_the_next_start_unless_it_is_a_secret(string key, InputType type, string expected)
    {
        var first = Field<BastideUIInput>();
        first.savedAs = key;
        first.inputType = type;
        first.value = "kept";
        var next = Field<BastideUIInput>();
        next.savedAs = key;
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
        var chosen = 0;
        AddPicker(field, hasSlider, least, most, number => chosen = number);
        (field.isSelected, field.value) = (true, typed);
        _ui.Press(Key.Enter);
        Assert.Equal((shown, expected), (field.value, chosen));
        Assert.Empty(_ui.Errors);
    }

    [Theory]
    [InlineData(true, "50", "50", 50)]
    [InlineData(false, "50", "50", 50)]
    [InlineData(true, "12345678901234567890", "300", 300)]
    [InlineData(false, "-", "7", 7)]
    public void A_typed_amount_also_counts_when_the_field_is_left(bool hasSlider, string typed, string shown, int expected)
    {
        var field = Field<InputField>();
        var chosen = 0;
        AddPicker(field, hasSlider, 0, 300, number => chosen = number);
        _ui.Tap(0, 0);
        _ui.Type(typed);
        _ui.Tap(0, 900);
        Assert.Equal((false, shown, expected), (field.isSelected, field.value, chosen));
        Assert.Empty(_ui.Errors);
    }

    [Fact]
    public void Leaving_the_field_of_an_amount_without_typing_changes_nothing()
    {
        var field = Field<InputField>();
        var chosen = 0;
        var picker = (IntSliderInputComponent)AddPicker(field, hasSlider: true, 0, 10, number => chosen = number);
        picker.SetVaule(7, true, true, true, 0.5f); // the field shows the number at the slider's position
        _ui.Tap(0, 0);
        _ui.Press(Key.Escape);
        Assert.Equal(("5", 7), (field.value, chosen));
    }

    private AmountPicker AddPicker(InputField field, bool hasSlider, int least, int most, Action<int> chosen)
    {
        AmountPicker picker = hasSlider ? field.AddComponent<IntSliderInputComponent>() : field.AddComponent<InputComponent>();
        picker.numInput = field;
        picker.onValueChange += chosen;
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
        return picker;
    }

    private T Field<T>() where T : InputField, new()
    {
        var field = _ui.Touchable(0, 0, 600, 80).AddComponent<T>();
        field.label = _ui.Widget<Label>(0, 0, 600, 80, field.Transform);
        field.label.maxLineCount = 1;
        return field;
    }

    public sealed class ScreenKeyboard : JavaObject
    {
        public bool Shown, Done, Canceled;
        public string Text = "";

        public void open() => Shown = true;
        public void close() => Shown = false;
        public bool isOpen() => Shown;
        public bool isDone() => Done;
        public bool isCanceled() => Canceled;
        public string getText() => Text;
        public void setText(string text) => Text = text;
    }
}
