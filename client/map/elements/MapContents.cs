using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>Finds the display records that are in view, and keeps those who supply the map informed of the viewport.</summary>
public class MapContents
{
    private readonly List<IMapContent> _contents = [];
    private readonly List<QuadtreeNode> _nodes = new(1024);
    private readonly object?[] _hookArguments;

    public int currentLod;

    private MapContents() => _hookArguments = [_nodes];

    /// <summary>This object is also the lock for the data of block elements.</summary>
    public static MapContents instance { get; } = new();

    /// <summary>Lets go of the providers, which belong to the scripts that have ended.</summary>
    public static void ResetStatic() => instance._contents.Clear();

    public void AddContents(IMapContent content) => _contents.Add(content);

    public void UpdateViewport(RectInt viewport, float distance, int lod)
    {
        currentLod = lod;
        for (int i = 0; i < _contents.Count; i++) _contents[i].UpdateViewport(viewport, distance, lod);
    }

    /// <summary>Refills the queue with the records in a rectangle. False, with the queue as it was, while the tree is refreshed.</summary>
    public bool QueryDisplayData(Rect bounds, int lod, VisibleQueue visibilities)
    {
        currentLod = lod;
        try
        {
            if (!QuadtreeManager.instance.Query(bounds, _nodes, lod)) return false;
            visibilities.Clear();
            HotFixUtilHelper.InvokeMethod("CallHelper", "Invoke_IL_Type_1_Visible", _hookArguments);

            // A hidden element stays in the tree until the next refresh. Were it listed, its entity could be made anew just
            // after its removal was handled, and one that is kept out of view would then stay for good.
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
