using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>Finds the visible display records, and notifies the content providers of changes of the viewport.</summary>
public class MapContents
{
    private readonly List<IMapContent> _contents = [];
    private readonly List<QuadtreeNode> _nodes = new(1024);
    private readonly object?[] _hookArguments;

    public int currentLod;

    private MapContents() => _hookArguments = [_nodes];

    /// <summary>The only instance. It is also used as the lock for the data of block elements.</summary>
    public static MapContents instance { get; } = new();

    /// <summary>Removes the content providers, which belong to the previous run of the scripts.</summary>
    public static void ResetStatic() => instance._contents.Clear();

    public void AddContents(IMapContent content) => _contents.Add(content);

    public void UpdateViewport(RectInt viewport, float distance, int lod)
    {
        currentLod = lod;
        for (int i = 0; i < _contents.Count; i++) _contents[i].UpdateViewport(viewport, distance, lod);
    }

    /// <summary>
    /// Fills the queue with the records in a rectangle. Returns false and leaves the queue unchanged while the tree is being
    /// refreshed.
    /// </summary>
    public bool QueryDisplayData(Rect bounds, int lod, VisibleQueue visibilities)
    {
        currentLod = lod;
        try
        {
            if (!QuadtreeManager.instance.Query(bounds, _nodes, lod)) return false;
            visibilities.Clear();
            HotFixUtilHelper.InvokeMethod("CallHelper", "Invoke_IL_Type_1_Visible", _hookArguments);

            // A hidden element remains in the tree until the next refresh. If it were included, its entity could be created again
            // directly after its removal, and an entity that is not recycled outside the view would then never be removed.
            foreach (var node in _nodes)
                if (node is MapElement { visible: true } element) Collect(element, visibilities);
            return true;
        }
        finally
        {
            _nodes.Clear();
        }
    }

    public void Clear()
    {
        for (int i = 0; i < _contents.Count; i++) _contents[i].Clear();
    }

    private void Collect(MapElement element, VisibleQueue visibilities)
    {
        switch (element.specialType)
        {
            case MapElement.BlockElement:
                lock (this) CollectBlock(element, visibilities);
                break;
            case MapElement.NumberedElement when element._id == -1:
                break;
            default:
                visibilities.Add(element.DisplayData);
                break;
        }
    }

    private static void CollectBlock(MapElement element, VisibleQueue visibilities)
    {
        if (!element.isvisible) return;
        if (element.content is { isBlock: true }) visibilities.Add(element.DisplayData);
        else if (element.displayDatas != null)
            foreach (var display in element.displayDatas) visibilities.Add(display);
    }
}
