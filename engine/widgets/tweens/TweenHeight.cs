namespace Cinderhold.Engine;

/// <summary>Changes the height of its widget.</summary>
public sealed class TweenHeight : WidgetTween<TweenHeight, int>
{
    private Widget? _widget;

    public override int value
    {
        get => Target?.height ?? 0;
        set
        {
            if (Target is { } widget) widget.height = value;
        }
    }

    private Widget? Target => _widget != null ? _widget : _widget = GetComponent<Widget>();
}
