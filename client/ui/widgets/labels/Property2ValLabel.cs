using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A name and two values, as now and at the next level.</summary>
public class Property2ValLabel : Component
{
    public Label nameLbl = null!, valueLbl1 = null!, valueLbl2 = null!;

    public void SetContent(string propName, string propVal1, string propVal2)
    {
        nameLbl.text = propName;
        valueLbl1.text = propVal1;
        valueLbl2.text = propVal2;
    }
}
