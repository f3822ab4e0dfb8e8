/*
 * Fetches two labels and a background when created. The texts are set separately, while
 * SetColorStyle paints both labels alike; a part that the template lacks is skipped.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A button with two lines of text.</summary>
public class ComButton2LineSkin(SceneObject viewObj) : BaseComButton(viewObj)
{
    public readonly Label? label = viewObj.Part<Label>("label", 0), subLabel = viewObj.Part<Label>("subLabel", 1);
    public readonly SpriteWidget? bg = viewObj.Part<SpriteWidget>("bg", 2);

    public void SetText(string text) => label.Show(text);
    public void SetSubText(string text) => subLabel.Show(text);
    public override void SetColorStyle(ComButtonColor color) => Paint(color, bg, label, subLabel);
}
