/*
 * Fetches the button's parts once, when it is created, and then changes them on request. Parts
 * missing from the template are null, and the calls here skip them.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A button with an icon and a text side by side.</summary>
public class ComButton1LineIconSkin(SceneObject viewObj) : BaseComButton(viewObj)
{
    public readonly SpriteWidget? bg = viewObj.Part<SpriteWidget>("bg", 0);
    public readonly Table? table = viewObj.Part<Table>("table", 1);
    public readonly SpriteWidget? icon = viewObj.Part<SpriteWidget>("icon", 2);
    public readonly Label? label = viewObj.Part<Label>("label", 3);

    public override void SetColorStyle(ComButtonColor color) => Paint(color, bg, label);

    public void SetText(string text)
    {
        label.Show(text);
        // This must follow the new text, so that the table arranges its content by the label's
        // current size.
        table.LayOut();
    }
}
