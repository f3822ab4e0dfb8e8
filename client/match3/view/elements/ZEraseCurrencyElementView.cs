using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays an element that contains a coin.</summary>
public class ZEraseCurrencyElementView : ZEraseElementView
{
    private const float CurrencyScale = 32;

    public SpriteRenderer? icon, currencyIcon;

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (icon != null) SetElementImg(element, icon, 0);
        if (currencyIcon != null) currencyIcon.Transform.LocalScale = new Vector3(CurrencyScale, CurrencyScale, 1);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (icon != null) icon.SortingLayerName = "Element";
        if (currencyIcon != null) currencyIcon.SortingLayerName = "Element";
    }
}
