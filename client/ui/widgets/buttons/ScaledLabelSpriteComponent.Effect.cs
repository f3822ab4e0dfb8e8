using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// The click effect: a bright copy of the button that grows and fades.
public partial class ScaledLabelSpriteComponent
{
    private const float Swelling = 150;

    private WidgetPivot originPivot;
    private int _oriWidth, _oriHeight;
    private BoxCollider? bgSpriteBoxCollider;
    private Vector3 originColliderOffsetToSpriteCenter, originColliderCenter, originColliderSize;
    private TweenScale? _lastClickEffectTweenScale;

    private void RememberShape()
    {
        if (bgSprite == null) return;
        originPivot = bgSprite.pivot;
        bgSpriteBoxCollider = bgSprite.GetComponent<Collider>() as BoxCollider;
        if (bgSpriteBoxCollider == null) return;
        (originColliderCenter, originColliderSize) = (bgSpriteBoxCollider.Center, bgSpriteBoxCollider.Size);
        originColliderOffsetToSpriteCenter = bgSpriteBoxCollider.Center - bgSprite.MiddleInSelf;
    }

    // The copy grows from its center, so the pivot of the background must also be in the center.
    private void CenterPivot()
    {
        UIUtil.SetPivot(bgSprite, WidgetPivot.Center, true);
        bgSprite!.ResizeCollider();
        if (bgSpriteBoxCollider != null) (bgSpriteBoxCollider.Center, bgSpriteBoxCollider.Size) = (originColliderOffsetToSpriteCenter, originColliderSize);
    }

    private void StartEffect()
    {
        var effect = GetCachedHighlightGO(CLICK_EFFECT, SceneObject.Layer);
        effect.GetComponent<ScaledFollowEffect>()!.origin = bgSprite;
        var copy = effect.GetComponent<SpriteWidget>()!;
        CopyBackground(copy);
        (_oriWidth, _oriHeight) = (copy.width, copy.height);

        var like = tweenTarget != null ? tweenTarget : bgSprite!.Transform;
        effect.Layer = like.SceneObject.Layer;
        effect.Transform.Position = like.Position;
        effect.Transform.LocalEulerAngles = like.LocalEulerAngles;

        var tween = effect.GetComponent<TweenScale>()!;
        (tween.from, tween.to) = (_pressed, new Vector3((copy.width + Swelling) / copy.width, (copy.height + Swelling) / copy.height, 1));
        Restart(tween);
        Restart(effect.GetComponent<TweenAlpha>()!);
        _lastClickEffectTweenScale = tween;
        SceneObject? running = effect;
        tween.AddOnFinished(End, oneShot: true);

        void End()
        {
            if (running == null)
            {
                Log.Error("clickEffectGO == null，说明onFinished调用了两次");
                return;
            }
            _lastClickEffectTweenScale = null;
            if (bgSprite != null) RestorePivot();
            RecycleHightlightGO(CLICK_EFFECT, running);
            running = null;
        }
    }

    private void CopyBackground(SpriteWidget copy)
    {
        var from = bgSprite!;
        copy.atlas = from.atlas;
        copy.spriteName = from.spriteName;
        copy.color = from.color;
        copy.type = from.type;
        copy.SetDimensions(from.width, from.height);
        copy.FilledShare = from.FilledShare;
        copy.Middle = from.Middle;
        copy.FillShape = from.FillShape;
        copy.Mirror = from.Mirror;
        (copy.depth, copy.pivot) = (from.depth + 1, WidgetPivot.Center);
    }

    private void RestorePivot()
    {
        // The position for the old pivot is calculated with the size that the background had when the effect started.
        var (width, height) = (bgSprite!.width, bgSprite.height);
        bgSprite.SetDimensions(_oriWidth, _oriHeight);
        UIUtil.SetPivot(bgSprite, originPivot, true);
        bgSprite.SetDimensions(width, height);
        if (bgSpriteBoxCollider != null) (bgSpriteBoxCollider.Center, bgSpriteBoxCollider.Size) = (originColliderCenter, originColliderSize);
    }

    private void CutEffectShort()
    {
        if (_lastClickEffectTweenScale is not { } tween) return;
        _lastClickEffectTweenScale = null;
        if (tween == null) return;
        tween.onFinished.Clear();
        RecycleHightlightGO(CLICK_EFFECT, tween.SceneObject);
    }

    private void FinishEffect()
    {
        if (_lastClickEffectTweenScale is not { IsDestroyed: false } tween) return;
        tween.Sample(1, true);
        tween.Enabled = false;
        EventDelegate.Execute(tween.onFinished);
    }

    private static void Restart(WidgetTween tween)
    {
        tween.PlayForward();
        tween.ResetToBeginning();
    }
}
