using System;
using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The base of the widgets with which a player chooses an amount, using an input field, a minus button and a plus button.
/// </summary>
public abstract class AmountPicker : Component
{
    private const int LongestTyped = 7;

    /// <summary>Whether the plus button is disabled at the maximum and the minus button at the minimum.</summary>
    public bool setAddBtnInteractiveInternal, setSubBtnInteractiveInternal;

    public InputField? numInput;
    public Label? maxLabel;
    public ScaledLabelSpriteComponent? subButton, addButton;

    protected long _nowNum, _minNum, _maxNum;
    private bool _interactive;

    // The last text that this widget wrote into the field. Another one was typed.
    private string _written = "";

    public event Action<int>? onValueChange;

    public virtual bool interactive
    {
        get => _interactive;
        set
        {
            _interactive = value;
            EnableCollider(numInput, value);
            if (addButton != null) addButton.interactive = value;
            if (subButton != null) subButton.interactive = value;
        }
    }

    public void RefreshInput() => Write(_nowNum);

    protected static string Decimal(long number) => number.ToString(CultureInfo.InvariantCulture);

    protected static void EnableCollider(Component? part, bool enabled)
    {
        if (part != null && part.GetComponent<BoxCollider>() is { } box) box.Enabled = enabled;
    }

    protected static void OnClick(Component? button, Action clicked)
    {
        if (button != null) EventListener.Get(button.SceneObject).onClick += _ => clicked();
    }

    /// <summary>Applies a number that the player has chosen: clamps it, displays it and raises the events.</summary>
    protected abstract void Choose(long number, bool isTyped);

    private protected void Write(long number)
    {
        if (numInput != null) numInput.value = _written = Decimal(number);
    }

    protected void RaiseValueChange() => onValueChange?.Invoke((int)_nowNum);

    protected void TakeMaximum(long maxNum, Color textColor)
    {
        _maxNum = maxNum;
        if (maxLabel != null) (maxLabel.text, maxLabel.color) = (Decimal(maxNum), maxNum < 1 ? Color.Red : textColor);
    }

    protected void UpdateButtons()
    {
        if (setSubBtnInteractiveInternal && subButton != null) subButton.interactive = _minNum < _nowNum;
        if (setAddBtnInteractiveInternal && addButton != null) addButton.interactive = _nowNum < _maxNum;
    }

    protected virtual void OnFirstFrame()
    {
        OnClick(subButton, () => Choose(_nowNum - 1, isTyped: false));
        OnClick(addButton, () => Choose(_nowNum + 1, isTyped: false));
        if (numInput == null) return;
        EventDelegate.Add(numInput.onSubmit, OnInputChange);
        EventDelegate.Add(numInput.onDeselect, OnInputLeft);
        numInput.validation = InputValidation.Integer;
    }

    private void OnInputChange()
    {
        if (!numInput!.isSelected) return;
        var text = numInput.value;
        if (text.Length > LongestTyped) numInput.value = text[..^1];
        else TakeTyped(text);
    }

    private void OnInputLeft()
    {
        var text = numInput!.value;
        if (text != _written) TakeTyped(text.Length > LongestTyped ? text[..LongestTyped] : text);
    }

    private void TakeTyped(string text)
    {
        if (long.TryParse(text == "" ? "0" : text, CultureInfo.InvariantCulture, out var typed)) Choose(typed, isTyped: true);
        else RefreshInput();
    }
}
