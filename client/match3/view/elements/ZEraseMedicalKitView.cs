using Cinderhold.Engine;
using game.FrameAnim;

namespace Cinderhold;

/// <summary>Displays a medical kit. A frame animation plays before its open picture is shown.</summary>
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

        // The view comes from the pool, and the frame animation of the previous kit may still be playing.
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
