/*
 * Switches the listed labels and sprites between a gray look and the normal look stored in their
 * nodes. Setting Gray applies the look at once, even if the value is unchanged.
 */
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Grays a button out. The template lists its labels and sprites with their normal colors.</summary>
public class ComButtonGray : Component
{
    [Authored]
    public class LabelNode
    {
        public Label? label;
        public Color originColor, originEffectColor;
    }

    [Authored]
    public class SpriteNode
    {
        public SpriteWidget? sprite;
        public string originSpriteName = "";
    }

    private static readonly Color _grayText = new(0.92f, 0.91f, 0.91f), _grayOutline = new(0.25f, 0.25f, 0.25f);

    public List<LabelNode> labelNodes = [];
    public List<SpriteNode> spriteNodes = [];

    private bool gray;

    public bool Gray
    {
        get => gray;
        set
        {
            gray = value;
            foreach (var node in labelNodes)
            {
                if (node.label == null) continue;
                // The normal color comes from the node and not from the label, so turning gray off
                // replaces any color that code has set in the meantime.
                node.label.color = gray ? _grayText : node.originColor;
                if (node.label.HasOutline()) node.label.effectColor = gray ? _grayOutline : node.originEffectColor;
            }
            foreach (var node in spriteNodes)
            {
                if (node.sprite == null) continue;
                // Only a sprite named "bg" changes its image; the others, such as icons, are just
                // marked as disabled.
                if (node.sprite.Name == "bg") node.sprite.spriteName = gray ? "Ui_common_button_XQB_005" : node.originSpriteName;
                node.sprite.disabled = gray;
            }
        }
    }
}
