using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The dark mask under a popup. It follows the popup's z, one step behind it.</summary>
public class MaskContext : Component, IResourceUnit
{
    /// <summary>The panel at the mask's root.</summary>
    public AnchoredRect? rect;

    /// <summary>The child of the root that receives clicks.</summary>
    public SceneObject? clickArea;

    /// <summary>The popup over the mask.</summary>
    [NotAuthored] public IPopupView? view;
    protected Transform _trans = null!;
    [NotAuthored] public Transform? syncZView;
    [NotAuthored] public string resId = "";
    [NotAuthored] public bool immedDestroy;

    public virtual string id => resId;
    public virtual bool ImmedDestroy { get => immedDestroy; set => immedDestroy = value; }

    /// <summary>Moves the mask behind the popup now instead of in the next frame.</summary>
    internal void Follow()
    {
        if (syncZView != null) Transform.LocalPosition = Transform.LocalPosition with { Z = syncZView.LocalPosition.Z + 1 };
    }

    protected virtual void OnCreated() => _trans = Transform;
    protected virtual void OnLateFrame() => Follow();
}
