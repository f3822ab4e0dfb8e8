namespace Cinderhold.Engine;

/// <summary>Changes the color of its widget or sprite renderer, or of the first one below.</summary>
public sealed class TweenColor : WidgetTween<TweenColor, Color>
{
    private Component? _target;

    public TweenColor() => from = to = Color.White;

    public override Color value
    {
        get => Target switch
        {
            Widget widget => widget.color,
            SpriteRenderer sprite => sprite.Color,
            _ => Color.White,
        };
        set
        {
            if (Target is Widget widget) widget.color = value;
            else if (Target is SpriteRenderer sprite) sprite.Color = value;
        }
    }

    private Component? Target => _target != null ? _target
        : _target = GetComponent<Widget>() ?? GetComponent<SpriteRenderer>() ?? (Component?)GetComponentInChildren<Widget>(includeInactive: true);
}
