using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The dark sheet under a popup. It keeps one step behind the popup while that moves.</summary>
public class MaskContext : Component, IResourceUnit
{
    /// <summary>The panel at its root.</summary>
    public AnchoredRect? rect;

    /// <summary>What takes the clicks; a child of the root.</summary>
    public SceneObject? clickArea;

    /// <summary>The popup that it lies under.</summary>
    [NotAuthored] public IPopupView? view;
    protected Transform _trans = null!;
    [NotAuthored] public Transform? syncZView;
    [NotAuthored] public string resId = "";
    [NotAuthored] public bool immedDestroy;

    public virtual string id => resId;
    public virtual bool ImmedDestroy { get => immedDestroy; set => immedDestroy = value; }

    /// <summary>Goes behind the popup now.</summary>
    internal void Follow()
    {
        if (syncZView != null) Transform.LocalPosition = Transform.LocalPosition with { Z = syncZView.LocalPosition.Z + 1 };
    }

    protected virtual void OnCreated() => _trans = Transform;
    protected virtual void OnLateFrame() => Follow();
}
