using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a machine that fills up and then throws bubbles.</summary>
public class ZEraseBubbleMachineView : ZEraseElementView
{
    public SceneObject? level1, level2;

    private readonly DrawingOrders _orders = new();
    private bool _isMeasured;

    public override void InitElement(ZEraseElement element)
    {
        _element = element;
        if (!_isMeasured)
        {
            _isMeasured = true;
            var parts = SceneObject.GetComponentsInChildren<SpriteRenderer>(includeInactive: true);
            foreach (var part in parts) part.SortingLayerName = "Element";
            _orders.Measure(parts, 0);
        }
        _orders.Order = ZEraseDefine.GetOrderLayerByOldLayer(element.layer);
        ShowLevel(element.MaxLevel);
    }

    /// <summary>Shows the filling level: 3 is empty, 1 is full.</summary>
    public void ShowLevel(int level)
    {
        if (level is < 1 or > 3) return;
        if (level1 != null) level1.SetActive(level == 1);
        if (level2 != null) level2.SetActive(level == 2);
    }
}
