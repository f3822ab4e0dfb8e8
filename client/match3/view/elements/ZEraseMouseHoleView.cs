using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a hole from which a mouse looks out from time to time.</summary>
public class ZEraseMouseHoleView : ZEraseElementView
{
    /// <summary>The objects that are active while the mouse is visible.</summary>
    public SceneObject[] showObjs = [];
    public SceneObject[] hideObjs = [];

    private readonly DrawingOrders _originOrder = new();
    private bool _isMeasured;

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        FixElementOrder(element);
        Sync(element, false);
    }

    public void FixElementOrder(ZEraseElement element)
    {
        if (!_isMeasured && root is { } parts)
        {
            _isMeasured = true;
            var sprites = parts.SceneObject.GetComponentsInChildren<SpriteRenderer>(includeInactive: true);
            foreach (var sprite in sprites) sprite.SortingLayerName = "Element";
            _originOrder.Measure(sprites, 0);
        }
        _originOrder.Order = ZEraseDefine.GetOrderLayerByOldLayer(element.layer);
    }

    public void Sync(ZEraseElement element, bool anim)
    {
        bool hasMouse = element is ZEraseMouseHoleElement { holeState: ZEraseMouseHoleElement.HoleState.MOUSE };
        foreach (var part in showObjs) part.SetActive(hasMouse);
        foreach (var part in hideObjs) part.SetActive(!hasMouse);
    }
}
