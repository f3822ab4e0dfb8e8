using System.Numerics;
using Cinderhold.Engine;
using Puzzle.Core.View;

namespace Cinderhold;

/// <summary>Lets an object grow under the pointer and while it is pressed.</summary>
public class ButtonScale : Component
{
    /// <summary>What grows; its own object if there is none.</summary>
    public Transform? tweenTarget;
    public Vector3 hover = new(1.1f), pressed = new(1.05f);
    public float duration = 0.2f;
    public bool IsSoundOn = true, IsScale = true;
    private Vector3 mScale;
    private bool mStarted;

    public virtual void OnDown(SceneObject sender) => TweenTo(pressed);
    public virtual void OnUp(SceneObject sender) => TweenTo(Vector3.One);
    public virtual void onEnter(SceneObject sender) => TweenTo(hover);

    private void OnFirstFrame()
    {
        if (mStarted) return;
        mStarted = true;
        if (tweenTarget == null) tweenTarget = Transform;
        mScale = tweenTarget!.LocalScale;
        var listener = UIEventListener.Get(SceneObject);
        (listener.onDown, listener.onUp, listener.onEnter, listener.onExit) = (OnDown, OnUp, onEnter, OnUp);
    }

    private void OnActivated()
    {
        if (mStarted) OnUp(SceneObject);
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
