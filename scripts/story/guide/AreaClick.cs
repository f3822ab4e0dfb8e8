using Cinderhold;
using Cinderhold.Engine;

/// <summary>Handles a click on the next area while the guide points at it, in the same way as without the guide.</summary>
public sealed class AreaClick : GuideClickComponent.IProxyListener
{
    public bool hasClickHandler => true;

    public void ExecuteClick(SceneObject target) => AreaWindow.Show();

    // These two methods are empty because the guide neither disables an area nor skips a click on it.
    public void SetInteractive(bool open)
    {
    }

    public void SkipClick()
    {
    }
}
