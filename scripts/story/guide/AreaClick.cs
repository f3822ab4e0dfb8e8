using Cinderhold;
using Cinderhold.Engine;

/// <summary>Makes a click under the guide's arrow do what a click on the next area does.</summary>
public sealed class AreaClick : GuideClickComponent.IProxyListener
{
    public bool hasClickHandler => true;

    public void ExecuteClick(SceneObject target) => AreaWindow.Show();

    // The area itself is never locked, so there is nothing to give back or to leave out.
    public void SetInteractive(bool open)
    {
    }

    public void SkipClick()
    {
    }
}
