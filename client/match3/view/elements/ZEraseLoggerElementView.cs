using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a log whose last segment has a different picture.</summary>
public class ZEraseLoggerElementView : ZErasePitchedElementView
{
    public Sprite? headerIcon, bodyIcon;

    protected override void Dress(SpriteRenderer segment, bool isHead)
    {
        if ((isHead ? headerIcon : bodyIcon) is { } picture) segment.Sprite = picture;
    }
}
