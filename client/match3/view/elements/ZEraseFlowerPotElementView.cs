using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a flower pot.</summary>
public class ZEraseFlowerPotElementView : ZEraseElementView
{
    public SpriteRenderer? icon;

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (icon != null) SetElementImg(element, icon, 0);
    }
}
