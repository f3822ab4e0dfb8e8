namespace Cinderhold.Engine;

/// <summary>Changes the opacity of its widget, panel or sprite renderer, or else of the first widget below.</summary>
public sealed class TweenAlpha : WidgetTween<TweenAlpha, float>
{
    private Component? _target;

    public TweenAlpha() => from = to = 1;

    public override float value
    {
        get => Target switch
        {
            AnchoredRect rect => rect.alpha,
            SpriteRenderer sprite => sprite.Color.A,
            _ => 1,
        };
        set
        {
            if (Target is AnchoredRect rect) rect.alpha = value;
            else if (Target is SpriteRenderer sprite) sprite.Color = sprite.Color.WithAlpha(value);
        }
    }

    private Component? Target => _target != null ? _target
        : _target = GetComponent<AnchoredRect>() ?? GetComponent<SpriteRenderer>() ?? (Component?)GetComponentInChildren<AnchoredRect>(includeInactive: true);
}
