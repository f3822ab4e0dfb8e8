using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Grays a group of labels and sprites out, each to its own brightness.</summary>
public class EasyGray : Component
{
    [Authored]
    public class Node : TintedNode;

    public List<Node> allNodes = [];

    /// <summary>Whether the current colors are recorded before each change, instead of using the colors of the template.</summary>
    public bool refreshNodeBeforeChange;

    private bool gray;

    public bool Gray
    {
        get => gray;
        set
        {
            if (value && !gray && refreshNodeBeforeChange) RefreshNodes();
            gray = value;
            RefreshColor();
        }
    }

    public void RefreshNodes() => allNodes.ForEach(static node => node.Record());

    public void RefreshColor()
    {
        foreach (var node in allNodes)
            if (!node.TintLabel(color => gray ? GrayColor(color) : color) && node.sprite != null) node.sprite.disabled = gray;
    }

    public Color GrayColor(Color color)
    {
        var light = 0.299f * color.R + 0.587f * color.G + 0.114f * color.B;
        return new Color(light, light, light, color.A);
    }
}
