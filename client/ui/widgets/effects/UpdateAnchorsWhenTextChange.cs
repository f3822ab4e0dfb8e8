using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Updates the backgrounds that are anchored to a label as soon as its text changes.</summary>
public class UpdateAnchorsWhenTextChange : Component
{
    public Label label = null!;
    public Widget?[] bgs = [];

    public string text
    {
        get => label.text;
        set
        {
            label.text = value;
            foreach (var background in bgs)
                if (background != null && background.SceneObject.ActiveInHierarchy) background.UpdateAnchors();
        }
    }
}
