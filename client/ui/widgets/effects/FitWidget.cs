using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Places and sizes a widget with a center pivot between lines of the screen, in units of the 1334 x 750 design.</summary>
public class FitWidget : Component
{
    public enum WidthTarget { LeftScreen, LeftUIRoot, Center, RightScreen, RightUIRoot }
    public enum HeightTarget { BottomScreen, Center, TopScreen }

    private const string Unreasonable = "编辑不合理，不予处理";
    private const int HalfRoot = GameDef.DesignScreenWidth / 2;

    public WidthTarget LeftTarget, RightTarget;
    public HeightTarget BottomTarget, TopTarget;
    public int LeftAdd, RightAdd, BottomAdd, TopAdd;

    public void RefreshUI()
    {
        if (GetComponent<Widget>() is not { } widget) return;
        if (widget.HasAnchors) D.error("Custom fitting cannot be combined with the widget's own anchors");
        else if (widget.pivot != WidgetPivot.Center) D.error("Pivot必须在中心，否则不予处理");
        else
        {
            var origin = widget.root != null ? widget.root.Transform.LocalPosition : Vector3.Zero;
            if (Transform.Parent != null) origin = Transform.Parent.InverseTransformPoint(origin);
            Transform.LocalPosition = new Vector3(origin.X + FitWidth(widget), origin.Y + FitHeight(widget), 0);
        }
    }

    /// <summary>Sets the width and returns the x coordinate of the widget's center.</summary>
    private float FitWidth(Widget widget)
    {
        int screen = GameDef.GetRealScreenWidth(), added = RightAdd - LeftAdd;
        float half = screen / 2f, margin = half - HalfRoot, between = (LeftAdd + RightAdd) / 2f;
        int wholeHalf = (int)MathF.Ceiling(half), wholeMargin = (int)MathF.Ceiling(margin);
        return (LeftTarget, RightTarget) switch
        {
            (WidthTarget.LeftScreen, WidthTarget.LeftScreen) => Around(0, between - half),
            (WidthTarget.LeftScreen, WidthTarget.LeftUIRoot) => Around(wholeMargin, margin / 2 + between - half),
            (WidthTarget.LeftScreen, WidthTarget.Center) => From(wholeHalf, -half),
            (WidthTarget.LeftScreen, WidthTarget.RightScreen) => From(screen, -half),
            (WidthTarget.LeftScreen, WidthTarget.RightUIRoot) => From(screen - wholeMargin, -half),
            (WidthTarget.LeftUIRoot, WidthTarget.Center) => From(HalfRoot, -HalfRoot),
            (WidthTarget.LeftUIRoot, WidthTarget.RightScreen) => From(screen - wholeMargin, -HalfRoot),
            (WidthTarget.Center, WidthTarget.RightScreen) => From(wholeHalf, 0),
            (WidthTarget.RightScreen, WidthTarget.RightScreen) => Around(0, half + between),
            (WidthTarget.RightUIRoot, WidthTarget.RightScreen) => Around(wholeMargin, margin / 2 + between + HalfRoot),
            (_, WidthTarget.LeftScreen) or (WidthTarget.RightScreen, _) => Refuse(Unreasonable),
            _ => Refuse("Use the widget's own anchors for these two targets"),
        };

        float Around(int span, float middle)
        {
            widget.width = added + span;
            return middle;
        }

        float From(int span, float left) => Around(span, left) + widget.width / 2f + LeftAdd;
    }

    private float FitHeight(Widget widget)
    {
        if (BottomTarget > TopTarget) return Refuse(Unreasonable);
        int screen = GameDef.GetRealScreenHeight(), halves = TopTarget - BottomTarget;
        widget.height = TopAdd - BottomAdd + (int)MathF.Ceiling(halves * screen / 2f);
        var line = (BottomTarget - HeightTarget.Center) * screen / 2f;
        return line + (halves == 0 ? (BottomAdd + TopAdd) / 2f : widget.height / 2f + BottomAdd);
    }

    private static float Refuse(string why)
    {
        D.error(why);
        return 0;
    }

    private void OnCreated()
    {
        RefreshUI();
        Screen.Resized += RefreshUI;
    }

    private void OnObjectDestroyed() => Screen.Resized -= RefreshUI;
}
