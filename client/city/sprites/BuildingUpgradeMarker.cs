using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The marker with the level of a building.</summary>
public class BuildingUpgradeMarker : Component
{
    public TextRenderer? text;
    public SceneObject? upgradeMarker, anchor;

    public void SetLevel(int level)
    {
        if (text != null) text.Text = level.ToString();
    }
}
