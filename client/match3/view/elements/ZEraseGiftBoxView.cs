using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a gift box that opens further with each hit.</summary>
public class ZEraseGiftBoxView : ZEraseLevelsView
{
    public SpriteRenderer[] SpList = [];
    public ParticleSystem[] ParList = [];

    private readonly DrawingOrders _orders = new();

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (element is ZEraseGiftBoxElement)
        {
            maxLevel = 3;
            RefreshLvRoot(element.CurrentLevel);
        }
        _orders.Measure([.. SpList, .. ParList], ZElementOrderLayer.Middle);
    }

    public override void RefreshLvRoot(int lv) => ShowOnly(lv);

    public override void SetSortingOrder(int order) => _orders.Order = order;

    public override int GetSortingOrder() => _orders.Order;
}
