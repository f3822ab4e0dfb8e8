using Cinderhold.Engine;

/// <summary>Something over a plot that can be tapped. Within a menu's ring it would look like one of its choices, so it makes way.</summary>
public abstract class BubbleView(TownPlot plot) : OverheadView(plot)
{
    private bool _isMenuOpen;

    /// <summary>False hides it from the present distance.</summary>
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
