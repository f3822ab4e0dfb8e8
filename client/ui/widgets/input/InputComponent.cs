using System;
using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>An amount picker with an additional button that selects the maximum.</summary>
public class InputComponent : AmountPicker
{
    public ScaledLabelSpriteComponent? maxButton;

    /// <summary>The number in the field. The field must contain a valid number.</summary>
    public int value => int.Parse(numInput!.value, CultureInfo.InvariantCulture);

    public void SetMinNum(int minNum) => _minNum = minNum;
    public void SetMaxNum(int maxNum) => TakeMaximum(maxNum, Color.White);
    public void SetMaxNum(int maxNum, Color textColor) => TakeMaximum(maxNum, textColor);

    /// <param name="refreshSlider">Not used: this widget has no slider.</param>
    public void SetVaule(int num, bool refreshInput, bool refreshSlider, bool notify) => Set(num, refreshInput, notify);

    protected override void Choose(long number, bool isTyped) => Set(number, refreshInput: true, notify: true);

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        OnClick(maxButton, () => Choose(_maxNum, isTyped: false));
    }

    private void Set(long num, bool refreshInput, bool notify)
    {
        var old = _nowNum;
        _nowNum = num < _minNum ? _minNum : Math.Min(num, _maxNum);
        if (refreshInput) RefreshInput();
        if (notify && _nowNum != old) RaiseValueChange();
        UpdateButtons();
    }
}
