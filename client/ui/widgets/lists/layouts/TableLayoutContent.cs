using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>On an item of a table: lays the table out again when the item itself is shown or hidden.</summary>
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
