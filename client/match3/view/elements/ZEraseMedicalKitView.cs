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
        SetElementImg(element, icon, 0);
        curElementName = element.name;
        if (multiFrameAnimation == null) return;

        // The view comes from a pool: the flip-book may still be playing for the last kit.
        multiFrameAnimation.Enabled = false;
        multiFrameAnimation.FinishEvent = () => SetElementImg(element, icon, 0);
        if (curElementName == ZElementName.MEDICALKIT_1) multiFrameAnimation.Play();
    }

    public override void SetSortingOrder(int order)
    {
        if (icon != null) icon.SortingOrder = order;
    }

    public override int GetSortingOrder() => icon != null ? icon.SortingOrder : 0;
}
