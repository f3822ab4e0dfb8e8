using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Updates the layout of the parent grid or table after that of the inner one, which nested layouts need.</summary>
public class UpdateParentGridOrTable : Component
{
    public WidgetContainer? selfLayouter, parentLayouter;

    public void OnSelfLayoutComplete()
    {
        if (parentLayouter is Grid grid) grid.repositionNow = true;
        else if (parentLayouter is Table table) table.repositionNow = true;
    }

    private void OnCreated()
    {
        if (selfLayouter is Grid grid) grid.onReposition += OnSelfLayoutComplete;
        else if (selfLayouter is Table table) table.onReposition += OnSelfLayoutComplete;
    }
}
