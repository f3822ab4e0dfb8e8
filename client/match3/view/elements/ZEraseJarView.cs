using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a jar with several layers.</summary>
public class ZEraseJarView : ZEraseLevelsView
{
    public SpriteRenderer[] SpList = [];

    private readonly DrawingOrders _orders = new();

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (element is ZEraseJarElement)
        {
            maxLevel = element.MaxLevel;
            ShowStack(element.CurrentLevel);
        }
        _orders.Measure(SpList, ZElementOrderLayer.Middle);
    }

    public override void RefreshLvRoot(int lv) => HideAbove(lv);

    public override void SetSortingOrder(int order) => _orders.Order = order;

    public override int GetSortingOrder() => _orders.Order;
}
