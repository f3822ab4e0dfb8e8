/*
 * Keeps one chosen number in step with a slider, the input field and a label. Buttons and typed
 * text arrive through Choose and slider movements through OnSliderChange; both lead to SetVaule,
 * which clamps, displays and raises the events. Set the limits before the number, because changing
 * them does not clamp the number already chosen.
 */
using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>An amount picker with an additional slider.</summary>
public class IntSliderInputComponent : AmountPicker
{
    public Slider? slider;
    public Label? valueLabel;

    /// <summary>
    /// True only while MoveSlider assigns a position, so that a change event raised by the
    /// assignment does not enter SetVaule again.
    /// </summary>
    private bool _isMovingSlider;

    public event Action<long>? onValueChangeLong;

    /// <summary>The number at the slider's position, which can differ from the chosen number.</summary>
    public long value => slider == null ? _nowNum : _minNum + (long)MathF.Round(slider.value * (_maxNum - _minNum));

    public override bool interactive
    {
        set
        {
            base.interactive = value;
            EnableCollider(slider, value);
        }
    }

    public long GetMinNum() => _minNum;
    public long GetMaxNum() => _maxNum;
    public void SetMaxNum(long maxNum) => TakeMaximum(maxNum, Color.White);
    public void SetMaxNum(long maxNum, Color textColor) => TakeMaximum(maxNum, textColor);
    public long Clamp(long num, long min, long max) => num > max ? max : Math.Max(num, min);

    public void SetMinNum(long minNum)
    {
        _minNum = minNum;
        if (numInput != null) numInput.defaultText = Decimal(minNum);
    }

    /// <param name="currentValue">If it is above 0, the slider is set to this position, from 0 to 1, instead of the number's.</param>
    public void SetVaule(long num, bool refreshInput, bool refreshSlider, bool notify, float currentValue)
    {
        var old = _nowNum;
        _nowNum = Clamp(num, _minNum, _maxNum);
        if (refreshInput) RefreshInput();
        // With limits 1 and 5, the number 3 gives 2 / 4 = 0.5. Equal limits would divide by zero,
        // so the slider is then full if the maximum is positive and otherwise at 0.
        if (refreshSlider)
            MoveSlider(_minNum < _maxNum ? (float)(_nowNum - _minNum) / (_maxNum - _minNum) : _maxNum > 0 && _minNum == _maxNum ? 1 : 0);
        if (currentValue > 0) MoveSlider(currentValue);
        if (valueLabel != null) valueLabel.text = Decimal(_nowNum);
        Write(value);
        if (notify && _nowNum != old)
        {
            RaiseValueChange();
            onValueChangeLong?.Invoke(_nowNum);
        }
        UpdateButtons();
    }

    protected override void Choose(long number, bool isTyped)
    {
        // An empty text arrives as 0 and SetVaule writes a number into the field, so the field is
        // emptied again afterwards.
        var wasEmpty = isTyped && numInput!.value == "";
        SetVaule(number, true, true, true, 0);
        if (wasEmpty) numInput!.value = "";
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (slider == null) return;
        OnClick(slider, static () => AudioFacade.PlayOnce("audio_sound_button_normal"));
        EventDelegate.Add(slider.onChange, OnSliderChange);
    }

    private void MoveSlider(float position)
    {
        if (slider == null) return;
        _isMovingSlider = true;
        slider.value = position;
        _isMovingSlider = false;
    }

    private void OnSliderChange()
    {
        // Refreshing the slider snaps it to a whole number: with limits 0 and 4, position 0.3
        // gives 1.2, rounded to 1, and the slider moves to 0.25.
        if (!_isMovingSlider) SetVaule(value, numInput != null && !numInput.isSelected, true, true, 0);
    }
}
