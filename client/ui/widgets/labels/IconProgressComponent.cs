using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A progress bar with an icon and its text.</summary>
public class IconProgressComponent : Component
{
    public SpriteWidget progressIcon = null!;
    public ProgressBar progressBar = null!;
    public Label progressLabel = null!;

    public void SetVaule(string icon, float progress, string label)
    {
        progressIcon.spriteName = icon;
        progressBar.value = progress;
        progressLabel.text = label;
    }
}
