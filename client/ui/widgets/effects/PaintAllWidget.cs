using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Tints a group of labels and sprites, and the outlines of the labels.</summary>
public class PaintAllWidget : Component
{
    [Authored]
    public class Node : TintedNode;

    /// <summary>Whether the current colors are recorded before each change, instead of using the colors of the template.</summary>
    public bool refreshNodeBeforeChange;

    public Color paintColor = Color.White;
    public List<Node> allNodes = [];

    private bool isPaint;

    public Color PaintColor(Color color) => color * paintColor;
    public void RefreshNodes() => allNodes.ForEach(static node => node.Record());

    public void PaintAll()
    {
        if (isPaint) return;
        if (refreshNodeBeforeChange) RefreshNodes();
        isPaint = true;
        RefreshColor();
    }

    public void ResetAll()
    {
        if (!isPaint) return;
        isPaint = false;
        RefreshColor();
    }

    public void RefreshColor()
    {
        foreach (var node in allNodes)
            if (!node.TintLabel(Tint) && node.sprite != null) node.sprite.color = Tint(node.originColor);

        Color Tint(Color color) => isPaint ? PaintColor(color) : color;
    }
}
