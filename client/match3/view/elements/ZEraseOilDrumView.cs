using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays an oil drum.</summary>
public class ZEraseOilDrumView : ZEraseElementView
{
    public SpriteRenderer? IconRenderer;

    public override void SetSortingOrder(int order)
    {
        if (IconRenderer != null) IconRenderer.SortingOrder = order;
    }

    public override int GetSortingOrder() => IconRenderer != null ? IconRenderer.SortingOrder : 0;
}
