using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

public enum BarDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

/// <summary>Shows a value from 0 to 1 by the length of its foreground.</summary>
public class ProgressBar : Component
{
    private float _value = 1;

    /// <summary>The bar whose change is being handled.</summary>
    public static ProgressBar? current { get; private set; }

    public Widget? Fill, Trough;
    /// <summary>An object that moves with the end of the foreground.</summary>
    public Transform? Knob;
    public BarDirection GrowsToward;
    /// <summary>The number of possible values; below 2, there is no restriction.</summary>
    public int StepCount;
    public List<EventDelegate> onChange = [];

    [Authored]
    public float value
    {
        get => StepCount > 1 ? MathF.Round(_value * (StepCount - 1)) / (StepCount - 1) : _value;
        set => Set(value, true);
    }

    public float alpha
    {
        get => Fill != null ? Fill.alpha : Trough != null ? Trough.alpha : 1;
        set
        {
            foreach (var part in (ReadOnlySpan<Widget?>)[Fill, Trough])
            {
                if (part == null) continue;
                part.alpha = value;
                // An invisible bar must not receive touches.
                if (part.GetComponent<Collider>() is { } collider) collider.Enabled = value > 0.001f;
            }
        }
    }

    protected bool IsHorizontal => GrowsToward is BarDirection.LeftToRight or BarDirection.RightToLeft;
    protected bool IsInverted => GrowsToward is BarDirection.RightToLeft or BarDirection.TopToBottom;

    /// <param name="notify">Whether the listeners are called.</param>
    public void Set(float next, bool notify)
    {
        next = float.IsNaN(next) ? 0 : Math.Clamp(next, 0, 1);
        if (_value == next) return;
        float before = value;
        _value = next;
        if (value == before || !SceneObject.ActiveInHierarchy && !IsRunning) return;
        ForceUpdate();
        if (!notify || current != null || !EventDelegate.IsValid(onChange)) return;
        current = this;
        try
        {
            EventDelegate.Execute(onChange);
        }
        finally
        {
            current = null;
        }
    }

    /// <summary>Updates the foreground and the knob.</summary>
    public virtual void ForceUpdate() => Show(0, value);

    /// <summary>Shows the foreground between two positions along the bar.</summary>
    protected void Show(float from, float to)
    {
        if (Fill == null) return;
        bool isEmpty = to - from <= 0.001f;
        if (!isEmpty) (from, to) = MakeRoomForBorders(Fill, from, to);
        if (IsInverted) (from, to) = (1 - to, 1 - from);
        if (Fill is PictureWidget { type: SpriteType.Partial } filled) filled.FilledShare = to - from;
        else
        {
            Fill.DrawnShare = IsHorizontal ? new(from, 0, to, 1) : new(0, from, 1, to);
            // A sliced sprite would still show its borders at length 0.
            Fill.Enabled = !isEmpty;
        }
        if (Knob == null) return;
        var corners = Fill.localCorners;
        float at = IsInverted ? from : to;
        var (low, high) = (corners[0], corners[2]);
        var place = IsHorizontal ? new Vector3(low.X + (high.X - low.X) * at, (low.Y + high.Y) / 2, 0)
            : new Vector3((low.X + high.X) / 2, low.Y + (high.Y - low.Y) * at, 0);
        Knob.Position = Fill.Transform.TransformPoint(place);
    }

    /// <summary>A sliced sprite that is shorter than its borders would squeeze them, so it is never drawn shorter.</summary>
    private (float From, float To) MakeRoomForBorders(Widget fill, float from, float to)
    {
        if (fill is not PictureWidget { type: SpriteType.NineSlice }) return (from, to);
        float least = IsHorizontal ? (float)fill.minWidth / fill.width : (float)fill.minHeight / fill.height;
        if (to - from >= least) return (from, to);
        from = Math.Clamp(from, 0, Math.Max(0, 1 - least));
        return (from, Math.Min(1, from + least));
    }

    private void OnActivated() => ForceUpdate();
}
