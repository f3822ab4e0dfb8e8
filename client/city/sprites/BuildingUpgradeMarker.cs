using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The sign at a building's foot that tells its level.</summary>
public class BuildingUpgradeMarker : Component
{
    public TextRenderer? text;
    public SceneObject? upgradeMarker, anchor;

    public void SetLevel(int level)
    {
        if (text != null) text.Text = level.ToString();
    }
}
