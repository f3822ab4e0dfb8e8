using Cinderhold.Engine;

/// <summary>
/// The base of the bubbles above a plot that can be tapped. A bubble is hidden while a menu's ring surrounds it, because it would
/// look like one of the menu's buttons.
/// </summary>
public abstract class BubbleView(TownPlot plot) : OverheadView(plot)
{
    private bool _isMenuOpen;

    /// <summary>The bubble that can be tapped; null if it is hidden.</summary>
    public SceneObject? Shown => sceneObject != null && Part("bubble") is SceneObject { ActiveInHierarchy: true } bubble ? bubble : null;

    /// <summary>Whether the camera is near enough to show the bubble.</summary>
    protected virtual bool IsNear => true;

    public override void OnLoadComplete()
    {
        base.OnLoadComplete();
        EventListener.Get((SceneObject)Part("bubble")).onClick = _ => OnTap();
        MakeWay(false);
        Selection.Toggled += MakeWay;
    }

    public override void BeforeViewDispose()
    {
        base.BeforeViewDispose();
        Selection.Toggled -= MakeWay;
    }

    protected abstract void OnTap();

    protected override void Resize()
    {
        base.Resize();
        ((SceneObject)Part("bubble")).SetActive(!_isMenuOpen && IsNear);
    }

    private void MakeWay(bool isMenuOpen)
    {
        _isMenuOpen = isMenuOpen;
        Resize();
    }
}
