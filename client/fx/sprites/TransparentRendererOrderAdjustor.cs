using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Sets the sorting order of its object's renderer.</summary>
public class TransparentRendererOrderAdjustor : Component
{
    public int sortingOrder;

    private void OnFirstFrame()
    {
        if (GetComponent<Renderer>() is { } renderer) renderer.SortingOrder = sortingOrder;
    }
}
