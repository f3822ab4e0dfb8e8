using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Controls the scroll bar of a list whose rows are ordered upward. The list knows only the height of its displayed rows, so the
/// bar shows which part of the records is visible.
/// </summary>
public class TalkScrollBar : Component
{
    private const float SmallestKnob = 0.08f;

    public TalkReuseTableListComponent list = null!;
    public ScrollBar bar = null!;

    private (Vector3 Position, Vector4 Area, object? Data) _shownFor;

    private ScrollView Scroll => list.scrollView!;
    private int Count => list.data?.Count ?? 0;

    /// <summary>Returns the number of records below the view and within it. Rows that are partly visible count in proportion.</summary>
    private (float Below, float InView) Measure()
    {
        var corners = Scroll.panel.worldCorners;
        float below = list.GetHeadRenderer()?.index ?? 0, inView = 0;
        for (var rows = list.GetRendererIEnumlator(); rows.MoveNext();)
        {
            var row = WidgetMath.CalculateAbsoluteWidgetBounds(rows.Current.viewObject!.Transform);
            float underFoot = ShareUnder(row, corners[0].Y);
            below += underFoot;
            inView += ShareUnder(row, corners[2].Y) - underFoot;
        }
        return (below, inView);

        static float ShareUnder(Bounds row, float y) => row.Size.Y > 0 ? Math.Clamp((y - row.Min.Y) / row.Size.Y, 0, 1) : 0;
    }

    private void OnBarMoved()
    {
        var (below, inView) = Measure();
        if (inView <= 0) return;
        // The rows in between are assumed to be as high as the visible ones; each further step of the drag corrects the error.
        float records = bar.value * (Count - inView) - below;
        Scroll.StopMoving();
        Scroll.MoveRelative(new Vector3(0, -records * Scroll.panel.ViewArea.W / inView, 0));
        list.ForceFillOnce();
        Scroll.RestrictWithinBounds(true);
    }

    private void OnCreated()
    {
        EventDelegate.Add(bar.onChange, OnBarMoved);
        bar.Released += () => Scroll.CameToRest?.Invoke();
    }

    // Measuring visits all widgets of the displayed rows, so it is skipped while the list does not move.
    private void OnLateFrame()
    {
        var state = (Scroll.Transform.LocalPosition, Scroll.panel.ViewArea, (object?)list.data);
        if (list.dataInvalid || state == _shownFor) return;
        _shownFor = state;
        var (below, inView) = Measure();
        bool isTooLong = Count > 0 && Scroll.HasRoomUpAndDown;
        bar.alpha = isTooLong ? 1 : 0;
        if (!isTooLong) return;
        bar.KnobShare = Math.Max(SmallestKnob, inView / Count);
        bar.Set(below / (Count - inView), notify: false);
    }
}
