namespace Cinderhold.Engine;

/// <summary>Changes the visible part of its widget's picture.</summary>
public sealed class TweenFill : WidgetTween<TweenFill, float>
{
    private PictureWidget? _picture;

    public TweenFill() => from = to = 1;

    public override float value
    {
        get => Target?.FilledShare ?? 0;
        set
        {
            if (Target is { } picture) picture.FilledShare = value;
        }
    }

    private PictureWidget? Target => _picture != null ? _picture : _picture = GetComponent<PictureWidget>();
}
