using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The button of most screens. It grows while it is pressed, plays a sound, and shows a growing, fading copy of itself after a
/// quick tap.
/// </summary>
public partial class ScaledLabelSpriteComponent : LabelSpriteComponent
{
    private const string GrayButton = "Ui_common_button_XQB_005";

    public bool withoutTweenScale;
    /// <summary>The sound of this button. If it is empty, the common click sound is played.</summary>
    public string clickAudioId = "";
    public RedPointObj? redPointObj;
    public bool mute;
    [Authored] private string _disableTips = "";
    public Transform? tweenTarget;
    [Authored] private bool _clickEffect = true, _isButton;
    [Authored] private Vector3 _pressed = new(1.08f);
    public float duration = 0.2f;
    private Vector3 mScale = Vector3.One;
    private bool mStarted, mIsPressing;
    private double onClickTime;

    /// <summary>The common click sound of all buttons.</summary>
    public static string? clickAudio { get; set; }

    public string disableTips { get => _disableTips; set => _disableTips = value; }
    /// <summary>Whether a quick tap shows the click effect.</summary>
    public bool clickEffect { get => _clickEffect; set => _clickEffect = value; }
    /// <summary>Whether the button uses the common gray background while it is disabled.</summary>
    public bool isButton { get => _isButton; set => _isButton = value; }
    /// <summary>The scale while the button is pressed, relative to its normal size.</summary>
    public Vector3 pressed { get => _pressed; set => _pressed = value; }

    /// <summary>Stores the current size as the normal size.</summary>
    public void UpdateScale()
    {
        if (tweenTarget != null) mScale = tweenTarget.LocalScale;
    }

    /// <summary>Finds or creates the parts that a template for this button needs.</summary>
    public void Init()
    {
        if (bgSprite == null) bgSprite = GetComponentInChildren<SpriteWidget>(includeInactive: true) ?? AddComponent<SpriteWidget>();
        TakeTarget();
        clickAudio = "audio_sound_button_normal";
    }

    protected virtual void OnPress(bool pressed)
    {
        if (!Enabled) return;
        SetUp();
        // A button that is disabled while it is pressed must still return to its normal size.
        if (disableBg && (pressed || !mIsPressing)) return;
        if (tweenTarget != null)
            TweenScale.Begin(tweenTarget.SceneObject, duration, pressed ? mScale * _pressed : mScale).method = WidgetTween.Method.EaseInOut;
        highlightType = HighlightType.None;
        if (pressed) BeginPress();
        else EndPress();
    }

    protected virtual void OnClick()
    {
        if (!mute) AudioFacade.PlayOnce(string.IsNullOrEmpty(clickAudioId) ? clickAudio : clickAudioId, false, false, null, 0, 0, 1);
    }

    private void OnFirstFrame() => SetUp();

    private void OnDeactivated()
    {
        if (!mStarted) return;
        if (tweenTarget != null && tweenTarget.GetComponent<TweenScale>() is { } tween)
        {
            tween.value = mScale;
            tween.Enabled = false;
        }
        FinishEffect();
    }

    private void SetUp()
    {
        if (_isButton) _bgGraySprite = GrayButton;
        if (mStarted) return;
        mStarted = true;
        TakeTarget();
        UpdateScale();
        RememberShape();
    }

    private void TakeTarget()
    {
        if (tweenTarget == null && !withoutTweenScale) tweenTarget = Transform;
    }

    private void BeginPress()
    {
        if (mIsPressing) return;
        (onClickTime, mIsPressing) = (Time.SinceStartup, true);
        CutEffectShort();
        if (IsBackgroundSeen) CenterPivot();
    }

    private void EndPress()
    {
        const double quick = 0.1;
        mIsPressing = false;
        if (Time.SinceStartup - onClickTime <= quick + 1e-5 && IsBackgroundSeen && _clickEffect && UIContainer.effectLayer != null) StartEffect();
    }

    private bool IsBackgroundSeen => bgSprite != null && bgSprite.SceneObject.ActiveSelf && bgSprite.Enabled;
}
