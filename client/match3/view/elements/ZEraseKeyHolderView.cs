using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a cell with a key. The cells of a group share their ground.</summary>
public class ZEraseKeyHolderView : ZEraseElementView
{
    public SpriteRenderer? icon;

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (icon == null) return;
        bool hasKey = element.name == ZElementName.KeyHolder;
        if (hasKey) SetElementImg(element, icon, 0);
        icon.SortingOrder = ZEraseDefine.GetOrderLayerByOldLayer(element.layer);
        icon.SceneObject.SetActive(hasKey);
    }

    /// <summary>Hides the key after it was taken.</summary>
    public void OnItemEraseShow()
    {
        if (icon != null) icon.SceneObject.SetActive(false);
    }

    /// <summary>Shows that the whole group is open.</summary>
    public void OnGroupEraseShow()
    {
        if (elementViewLayer != null) elementViewLayer.ClearMap();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (icon != null) icon.SortingLayerName = "Element";
    }
}
