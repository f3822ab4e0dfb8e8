using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The base of the game's popups, which have a return button and a shrinking animation when they open.</summary>
public class BaseGamePopupView : AbstractPopupView, IResourceUnit
{
    protected SceneObject? returnBtn;
    private BasePopupAnimation? _popupAnimation;
    private bool immedDestroy;

    public BaseGamePopupView()
    {
    }

    /// <param name="returnBtnClickAudioId">The sound of the popup's return button; null for <see cref="returnAudio"/>.</param>
    public BaseGamePopupView(SceneObject viewObj, string? returnBtnClickAudioId) : base(viewObj)
    {
        returnBtn = _viewSkin!.GetSingleProperty("returnBtn") as SceneObject;
        if (returnBtn != null && returnBtn.GetComponent<ScaledLabelSpriteComponent>() is { } button)
            button.clickAudioId = (returnBtnClickAudioId ?? returnAudio)!;
    }

    /// <summary>The sound of return buttons without a sound of their own.</summary>
    public static string? returnAudio { get; set; }

    public virtual string id => _gameObject!.Name;
    public virtual bool ImmedDestroy { get => immedDestroy; set => immedDestroy = value; }
    public bool IsActive => _gameObject is { IsDestroyed: false, ActiveInHierarchy: true };

    public override BasePopupAnimation? popupAnimation =>
        _popupAnimation ??= new ShrinkPopupAnimation(ShrinkPopupAnimation.DEFAULT_DURATION, PopupAnimationType.OpenOnly);

    public static new void ResetStatic() => returnAudio = null;
}
