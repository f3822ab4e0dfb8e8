using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays an element that has a ground of its own.</summary>
public class ZEraseHasGroundElementView : ZEraseElementView
{
    public SpriteRenderer? elementImg, groundImg;

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (elementImg != null) SetElementImg(element, elementImg, 0);
        if (groundImg != null) groundImg.SortingOrder = ZEraseDefine.GetOrderLayerByOldLayer(element.layer);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (elementImg != null) elementImg.SortingLayerName = "Element";
        if (groundImg != null) groundImg.SortingLayerName = "Element";
    }
}
