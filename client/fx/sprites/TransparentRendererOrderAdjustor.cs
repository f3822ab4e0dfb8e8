using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Gives the renderer beside it its place in the order of drawing.</summary>
public class TransparentRendererOrderAdjustor : Component
{
    public int sortingOrder;

    private void OnFirstFrame()
    {
        if (GetComponent<Renderer>() is { } renderer) renderer.SortingOrder = sortingOrder;
    }
}
