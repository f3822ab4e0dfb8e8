/*
 * Fills both labels through Show instead of their text property, as either field may be null.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A name and its value.</summary>
public class PropertyLabel : Component
{
    public Label? nameLbl, valueLbl;

    public void SetContent(string propName, string propVal)
    {
        nameLbl.Show(propName);
        valueLbl.Show(propVal);
    }
}
