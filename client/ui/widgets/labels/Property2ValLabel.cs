using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A name and two values, as now and at the next level.</summary>
public class Property2ValLabel : Component
{
    public Label nameLbl = null!, valueLbl1 = null!, valueLbl2 = null!;

    public void SetContent(string propName, string propVal1, string propVal2) =>
        (nameLbl.text, valueLbl1.text, valueLbl2.text) = (propName, propVal1, propVal2);
}
