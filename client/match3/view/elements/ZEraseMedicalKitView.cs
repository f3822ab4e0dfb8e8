using Cinderhold.Engine;
using game.FrameAnim;

namespace Cinderhold;

/// <summary>Shows a medical kit, which opens in a flip-book before it looks open.</summary>
public class ZEraseMedicalKitView : ZEraseElementView
{
    public SpriteRenderer? icon;
    public FrameAnimation? multiFrameAnimation;

    private ZElementName curElementName = ZElementName.MEDICALKIT_2;

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (icon == null) return;
        if (element.name != curElementName && multiFrameAnimation != null) multiFrameAnimation.FinishEvent += () => SetElementImg(element, icon, 0);
        SetElementImg(element, icon, 0);
        curElementName = element.name;
    }

    public override void SetSortingOrder(int order)
    {
        if (icon != null) icon.SortingOrder = order;
    }

    public override int GetSortingOrder() => icon != null ? icon.SortingOrder : 0;
}
