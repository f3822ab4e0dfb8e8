using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A label or a sprite of a group that can be grayed or tinted, with its original colors.</summary>
public abstract class TintedNode
{
    public Label? label;
    public SpriteWidget? sprite;
    public Color originColor, originEffectColor;

    internal void Record()
    {
        if (label != null) originColor = label.color;
        if (label != null && label.HasOutline()) originEffectColor = label.effectColor;
        if (sprite != null) originColor = sprite.color;
    }

    /// <summary>Changes the color of the label and its outline. Returns false if the node has no label.</summary>
    internal bool TintLabel(Func<Color, Color> tint)
    {
        if (label == null) return false;
        label.color = tint(originColor);
        if (label.HasOutline()) label.effectColor = tint(originEffectColor);
        return true;
    }
}
