using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Lets an object shrink while a canvas element is pressed.</summary>
public class ButtonScale1 : Component, IPointerDownHandler, IPointerUpHandler, IPointerEnterHandler
{
    /// <summary>What shrinks, unless <see cref="tweenTarget"/> says it; its own object if there is none.</summary>
    public SceneObject? target;
    public Vector3 hover = Vector3.One, pressed = new(0.9f);
    public float duration = 0.2f;
    public bool IsScale = true;
    public Transform? tweenTarget;
    private Vector3 mScale;
    private bool mStarted;

    public void OnPointerDown() => TweenTo(pressed);
    public void OnPointerUp() => TweenTo(Vector3.One);

    void IPointerDownHandler.OnPointerDown(PointerEvent pointer) => OnPointerDown();
    void IPointerUpHandler.OnPointerUp(PointerEvent pointer) => OnPointerUp();
    void IPointerEnterHandler.OnPointerEnter(PointerEvent pointer) => OnPointerUp();

    private void OnFirstFrame()
    {
        if (mStarted) return;
        mStarted = true;
        if (tweenTarget == null) tweenTarget = target != null ? target.Transform : Transform;
        mScale = tweenTarget!.LocalScale;
    }

    private void OnActivated()
    {
        if (mStarted) OnPointerUp();
    }

    private void OnDeactivated()
    {
        if (mStarted && tweenTarget != null) Scale(Vector3.One);
    }

    private void TweenTo(Vector3 part)
    {
        if (!Enabled) return;
        OnFirstFrame();
        Scale(part);
    }

    private void Scale(Vector3 part)
    {
        if (IsScale) tweenTarget!.TweenScale(mScale * part, duration).WithEase(Ease.InOutCirc);
    }
}
