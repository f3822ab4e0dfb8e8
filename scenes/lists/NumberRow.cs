using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>A list item that shows its data as text, and turns red while it is selected.</summary>
internal sealed class NumberRow : BaseScriptItemRendererView
{
    public override object? data
    {
        set
        {
            base.data = value;
            _sceneObject!.GetComponentInChildren<Label>(includeInactive: true)!.text = value?.ToString() ?? "";
            if (value is Tall tall) _sceneObject.GetComponent<Widget>()!.height = tall.Height - 4;
        }
    }

    public override bool selected
    {
        set => _sceneObject!.GetComponent<SpriteWidget>()!.spriteName = (base.selected = value) ? "slot-red" : "slot";
    }

    /// <summary>An item with a height of its own.</summary>
    public sealed record Tall(int Number)
    {
        public int Height => 70 + Number % 3 * 35;

        public override string ToString() => Number.ToString(CultureInfo.InvariantCulture);
    }
}
