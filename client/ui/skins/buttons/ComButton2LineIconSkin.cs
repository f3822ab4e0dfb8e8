using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A button with a text and, below it, an icon and a second text, such as a price.</summary>
public class ComButton2LineIconSkin(SceneObject viewObj) : BaseComButton(viewObj)
{
    public readonly Label? label = viewObj.Part<Label>("label", 0);
    public readonly SpriteWidget? bg = viewObj.Part<SpriteWidget>("bg", 1);
    public readonly Table? table = viewObj.Part<Table>("table", 2);
    public readonly SpriteWidget? icon = viewObj.Part<SpriteWidget>("icon", 3);
    public readonly Label? subLabel = viewObj.Part<Label>("subLabel", 4);

    public void SetText(string text) => label.Show(text);
    public virtual void SetIcon(string spriteName) => icon.Show(spriteName);
    public override void SetColorStyle(ComButtonColor color) => Paint(color, bg, label, subLabel);

    public void SetSubText(string text)
    {
        subLabel.Show(text);
        table.LayOut();
    }
}
