using Cinderhold.Engine;

/// <summary>Something over a plot that can be tapped. Within a menu's ring it would look like one of its choices, so it makes way.</summary>
public abstract class BubbleView(TownPlot plot) : OverheadView(plot)
{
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

    private void MakeWay(bool isMenuOpen) => ((SceneObject)Part("bubble")).SetActive(!isMenuOpen);
}
