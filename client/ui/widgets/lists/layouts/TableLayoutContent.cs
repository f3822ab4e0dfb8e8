using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Updates the layout of the parent table when this item is shown or hidden.</summary>
public class TableLayoutContent : Component
{
    public Table? table;

    public void ForceLayout()
    {
        if (table != null) table.repositionNow = true;
    }

    private void OnActivated()
    {
        if (SceneObject.ActiveSelf) ForceLayout();
    }

    private void OnDeactivated()
    {
        if (!SceneObject.ActiveSelf) ForceLayout();
    }
}
