using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The base of windows that are implemented in the client as a component on the root of their template. The chat uses some.
/// </summary>
public abstract class BaseUI : Component
{
    protected int originDepth, mBaseDepth, mMaxDepth;

    private float dt;
    private Panel? basePanel;

    public UIDataInfo? Info { get; set; }
    public bool needGold { get; set; }
    public Panel BasePanel => basePanel != null ? basePanel : basePanel = GetComponent<Panel>()!;
    public int BaseDepth => mBaseDepth;
    public int MaxDepth => mMaxDepth;

    /// <summary>Fills the window with the arguments.</summary>
    public abstract void OnShow(object[]? pars);

    /// <summary>Called once per second.</summary>
    public virtual void SecUpdate() { }

    public virtual void CloseSelf() { }
    public void AddGold() { }
    public void RemoveGold() { }
    public void CloseSelfAndParents() { }

    public int ResetPanelDepth() => BasePanel.depth;

    public int ResetPanelDepth(int depth)
    {
        BasePanel.depth = mBaseDepth = depth;
        return mMaxDepth = ResetPanelDepth();
    }

    protected virtual void OnActivated() { }
    protected virtual void OnDeactivated() { }
    protected virtual void OnObjectDestroyed() { }
    protected virtual void OnFirstFrame() { }

    protected virtual void OnFrame()
    {
        dt += Time.DeltaTime;
        if (dt < 1) return;
        dt -= 1;
        SecUpdate();
    }
}
