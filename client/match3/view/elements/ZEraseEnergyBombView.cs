using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a bomb that collects energy until it explodes.</summary>
public class ZEraseEnergyBombView : ZEraseElementView
{
    public SpriteRenderer? icon;
    public ZEraseNumView? numView;

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (icon != null) SetElementImg(element, icon, 0);
        if (ZTableManager.Instance.GetM3ElementByID(element.name) is not { } row) return;
        InitLayer(row);
        EnergyChanged();
    }

    /// <summary>Sets the sorting orders of the parts.</summary>
    public void InitLayer(ZTableM3Element.Entry row)
    {
        int order = ZEraseDefine.GetOrderLayerByOldLayer(row.Layer);
        foreach (var renderer in SceneObject.GetComponentsInChildren<Renderer>(includeInactive: true))
            (renderer.SortingLayerName, renderer.SortingOrder) = ("Element", order++);
    }

    public void EnergyChanged()
    {
        if (numView != null && _element is ZEraseEnergyBombElement bomb) numView.SetNum(bomb.Energy);
    }
}
