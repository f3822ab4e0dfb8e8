using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a dog.</summary>
public class ZEraseBaseSkeletonView : ZEraseLeveledFigureView
{
    private const int DefaultOrder = 800, FigureOffset = 2;

    protected override string StyleName => "item";

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (element is not ZEraseBaseSkeletonElement) return;
        InitSortingOrderByCo();
        InitShowStyles(element.InitLevel);
        Idle();
    }

    /// <summary>Sets the sorting order, so that figures in lower rows are drawn in front.</summary>
    public void InitSortingOrderByCo() => Group.SortingOrder = (SortingOrder >= 1 ? SortingOrder : DefaultOrder) - _element.coordinate.y;

    public override void SetSortingOrder(int order)
    {
        Group.SortingOrder = order;
        if (FigureRenderer is { } figure) figure.SortingOrder = order + FigureOffset;
    }

    public override void SetSortingOrder(string layer, int order)
    {
        Group.SortingOrder -= _element.coordinate.y;
        if (FigureRenderer is { } figure) (figure.SortingLayerName, figure.SortingOrder) = (layer, order + FigureOffset);
    }

    public override int GetSortingOrder() => GetComponent<SortingGroup>()?.SortingOrder ?? 0;

    private SortingGroup Group
    {
        get
        {
            if (GetComponent<SortingGroup>() is { } own) return own;
            var group = AddComponent<SortingGroup>();
            group.SortingLayerName = "Element";
            return group;
        }
    }
}
