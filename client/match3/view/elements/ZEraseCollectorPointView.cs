using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Marks a cell where birds and penguins are collected.</summary>
public class ZEraseCollectorPointView : ZEraseBaseView
{
    private const int Order = 101;

    protected void OnFirstFrame()
    {
        foreach (var part in SceneObject.GetComponentsInChildren<Renderer>(includeInactive: true))
            (part.SortingLayerName, part.SortingOrder) = ("Element", Order);
    }
}
