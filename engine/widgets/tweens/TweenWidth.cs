namespace Cinderhold.Engine;

/// <summary>Changes the width of its widget.</summary>
public sealed class TweenWidth : WidgetTween<TweenWidth, int>
{
    private Widget? _widget;

    public override int value
    {
        get => Target?.width ?? 0;
        set
        {
            if (Target is { } widget) widget.width = value;
        }
    }

    private Widget? Target => _widget != null ? _widget : _widget = GetComponent<Widget>();
}
