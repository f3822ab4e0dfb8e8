using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>On an item of a grid: lays the grid out again when the item itself is shown or hidden.</summary>
public class GridLayoutContent : Component
{
    public Grid? grid;

    private void OnActivated()
    {
        if (SceneObject.ActiveSelf && grid != null) grid.repositionNow = true;
    }

    private void OnDeactivated()
    {
        if (!SceneObject.ActiveSelf && grid != null) grid.repositionNow = true;
    }
}
