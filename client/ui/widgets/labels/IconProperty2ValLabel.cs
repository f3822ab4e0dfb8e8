/*
 * Fills a row of widgets, all of which must be assigned before the first call. The full SetContent
 * uses the two smaller setters, which can also refresh the name or values alone.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>An icon, a name and two values.</summary>
public class IconProperty2ValLabel : Component
{
    public SpriteWidget icon = null!;
    public Label nameLbl = null!, valueLbl1 = null!, valueLbl2 = null!;

    public void SetName(string propName) => nameLbl.text = propName;
    public void SetContent(string propVal1, string propVal2) => (valueLbl1.text, valueLbl2.text) = (propVal1, propVal2);

    public void SetContent(string iconName, string propName, string propVal1, string propVal2)
    {
        icon.spriteName = iconName;
        SetName(propName);
        SetContent(propVal1, propVal2);
    }
}
