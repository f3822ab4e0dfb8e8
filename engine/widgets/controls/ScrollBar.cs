using System;

namespace Cinderhold.Engine;

/// <summary>Shows which part of some content is visible, and scrolls it.</summary>
public sealed class ScrollBar : Slider
{
    private float _grabbedAt;

    /// <summary>The visible share of the content, from 0 to 1.</summary>
    [Authored]
    public float KnobShare
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (field == value) return;
            field = value;
            ForceUpdate();
        }
    } = 1;

    public override void ForceUpdate()
    {
        float from = value * (1 - KnobShare);
        Show(from, from + KnobShare);
    }

    protected override void TakeTouch(float part)
    {
        float free = 1 - KnobShare;
        if (free <= 0) return;
        // A press beside the knob moves it there; a press on the knob starts a drag.
        if (WidgetInput.EventTouch is { IsDrag: false })
        {
            float from = value * free;
            _grabbedAt = part >= from && part <= from + KnobShare ? part - from : KnobShare / 2;
        }
        value = (part - _grabbedAt) / free;
    }
}
