using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>An icon with a name, its current value and its previous value.</summary>
public class IconPropertyLabel : Component
{
    public SpriteWidget icon = null!;
    public Label nameLbl = null!;
    public Label? valueLbl, originalValueLbl;
    public SceneObject? originalValueBg;

    public void SetContent(string iconName, string propName, string propVal, string originalValue)
    {
        (icon.spriteName, nameLbl.text) = (iconName, propName);
        valueLbl.Show(propVal);
        originalValueLbl.Show(originalValue);
    }
}
