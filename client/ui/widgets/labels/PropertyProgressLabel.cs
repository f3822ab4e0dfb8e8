using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>An icon and a value on a progress bar. The screen sets the fill amount of the bar.</summary>
public class PropertyProgressLabel : Component
{
    public SpriteWidget? icon, progressBg;
    public Label? valueLbl;

    public void SetContent(string iconName, string propVal)
    {
        icon.Show(iconName);
        valueLbl.Show(propVal);
    }
}
