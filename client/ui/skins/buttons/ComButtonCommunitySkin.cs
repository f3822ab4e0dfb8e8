/*
 * Fetches the button's parts when created, and lets the caller set the name, the icon and the
 * color style separately.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A button with the icon and the name of a community.</summary>
public class ComButtonCommunitySkin(SceneObject viewObj) : BaseComButton(viewObj)
{
    public readonly Table? table = viewObj.Part<Table>("table", 0);
    public readonly SpriteWidget? icon = viewObj.Part<SpriteWidget>("icon", 1);
    public readonly Label? label = viewObj.Part<Label>("label", 2);
    public readonly SpriteWidget? bg = viewObj.Part<SpriteWidget>("bg", 3);

    public void SetText(string text) => label.Show(text);
    /// <summary>
    /// The template must contain the icon, whereas SetText and SetColorStyle skip missing parts.
    /// </summary>
    public void SetIcon(string spriteName) => icon!.spriteName = spriteName;
    public override void SetColorStyle(ComButtonColor color) => Paint(color, bg, label);
}
