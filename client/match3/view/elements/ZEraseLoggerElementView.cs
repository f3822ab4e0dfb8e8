using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows a log. Its end looks different.</summary>
public class ZEraseLoggerElementView : ZErasePitchedElementView
{
    public Sprite? headerIcon, bodyIcon;

    protected override void Dress(SpriteRenderer segment, bool isHead)
    {
        if ((isHead ? headerIcon : bodyIcon) is { } picture) segment.Sprite = picture;
    }
}
