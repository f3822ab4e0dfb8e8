using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The base of components that scale an object while it is pressed, and then restore its size.</summary>
public abstract class PressScale : Component
{
    /// <summary>The transform that is scaled; null for that of this object.</summary>
    public Transform? tweenTarget;
    public float duration = 0.2f;
    public bool IsScale = true;
    private Vector3 mScale;
    private bool mStarted;

    /// <summary>Called once, before the normal size is stored.</summary>
    protected abstract void Begin();

    /// <param name="part">The scale relative to the normal size.</param>
    protected void TweenTo(Vector3 part)
    {
        if (!Enabled) return;
        OnFirstFrame();
        Scale(part);
    }

    private void OnFirstFrame()
    {
        if (mStarted) return;
        mStarted = true;
        Begin();
        if (tweenTarget == null) tweenTarget = Transform;
        mScale = tweenTarget!.LocalScale;
    }

    private void OnActivated()
    {
        if (mStarted) TweenTo(Vector3.One);
    }

    private void OnDeactivated()
    {
        if (mStarted && tweenTarget != null) Scale(Vector3.One);
    }

    private void Scale(Vector3 part)
    {
        if (IsScale) tweenTarget!.TweenScale(mScale * part, duration).WithEase(Ease.InOutCirc);
    }
}
