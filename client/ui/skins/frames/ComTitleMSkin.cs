/*
 * Remembers the plate's initial width at construction, so that each new title can widen or restore
 * it.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A title on a plate that grows with a long text.</summary>
public class ComTitleMSkin : BaseScriptView
{
    private const int WidestThatFits = 329, Margins = 73;

    public readonly Label? title;
    public readonly SpriteWidget? bg;

    private readonly int _originalBgWidth;

    public ComTitleMSkin(SceneObject viewObj) : base(viewObj)
    {
        (title, bg) = (viewObj.Part<Label>("title", 0), viewObj.Part<SpriteWidget>("bg", 1));
        if (bg != null) _originalBgWidth = bg.width;
    }

    public void SetTitle(string text)
    {
        // The text must be set before its width is read. A width of 400 gives a plate of 473,
        // while 329 restores the original.
        title!.text = text;
        bg!.width = title.width > WidestThatFits ? title.width + Margins : _originalBgWidth;
    }
}
