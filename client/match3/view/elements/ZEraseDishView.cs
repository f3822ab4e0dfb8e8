using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a dish with up to eight plants.</summary>
public class ZEraseDishView : ZEraseElementView
{
    public SpriteRenderer[] child = [];
    public SpriteRenderer? Bg;

    private readonly DrawingOrders _orders = new();

    public override void InitElement(ZEraseElement element)
    {
        _element = element;
        ActiveChild(element.CurrentLevel, true);
        _orders.Measure(Bg == null ? child : [.. child, Bg], ZElementOrderLayer.Middle);
    }

    /// <summary>Shows the remaining plants.</summary>
    /// <param name="active">Has no effect.</param>
    public void ActiveChild(int level, bool active)
    {
        for (int i = 0; i < child.Length; i++) child[i].SceneObject.SetActive(i >= ZEraseDefine.MAX_DISH_COUNT - level);
    }

    /// <summary>Returns the plant that is removed by the hit that leads to this level.</summary>
    public Transform GetDishChild(int level)
    {
        int index = ZEraseDefine.MAX_DISH_COUNT - 1 - level;
        return child[index >= 0 && index < child.Length ? index : 0].Transform;
    }

    public override void SetSortingOrder(int order) => _orders.Order = order;

    public override int GetSortingOrder() => _orders.Order;
}
