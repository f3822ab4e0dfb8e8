using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Changes the size of an object as its heirs say, and brings it back.</summary>
public abstract class PressScale : Component
{
    /// <summary>What changes its size; its own object if there is none.</summary>
    public Transform? tweenTarget;
    public float duration = 0.2f;
    public bool IsScale = true;
    private Vector3 mScale;
    private bool mStarted;

    /// <summary>Called once, before the size at rest is taken.</summary>
    protected abstract void Begin();

    /// <param name="part">Of the size at rest.</param>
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
