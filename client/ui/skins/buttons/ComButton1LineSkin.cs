/*
 * Fetches the label and background by name, with the number as the expected list index, and skips
 * either one if the template lacks it.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A button with one line of text.</summary>
public class ComButton1LineSkin(SceneObject viewObj) : BaseComButton(viewObj)
{
    public readonly Label? label = viewObj.Part<Label>("label", 0);
    public readonly SpriteWidget? bg = viewObj.Part<SpriteWidget>("bg", 1);

    public void SetText(string text) => label.Show(text);
    public override void SetColorStyle(ComButtonColor color) => Paint(color, bg, label);
}
