using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Updates the layout of the parent grid when this item is shown or hidden.</summary>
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
