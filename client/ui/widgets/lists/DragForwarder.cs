using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Passes the touches on this object's collider to a component of a parent, or to the component that the template sets.
/// </summary>
public abstract class DragForwarder<T> : Component where T : Component
{
    private T? _inUse;
    private bool mAutoFind, mStarted, mPressed;

    protected abstract T? Target { get; set; }
    protected T? RunningTarget => IsRunning && Target != null ? Target : null;

    protected abstract void Press(T target, bool pressed);

    protected void OnFirstFrame()
    {
        mStarted = true;
        FindPageView();
    }

    protected void OnActivated()
    {
        if (mStarted && (mAutoFind || _inUse == null)) FindPageView();
    }

    protected void OnDeactivated()
    {
        if (!mPressed || _inUse == null) return;
        Press(_inUse, false);
        (_inUse, mPressed) = (null, false);
    }

    protected void OnPress(bool pressed)
    {
        mPressed = pressed;
        if (mAutoFind && _inUse != Target) (_inUse, mAutoFind) = (Target, false);
        if (RunningTarget is not { } target) return;
        Press(target, pressed);
        if (!pressed && mAutoFind) _inUse = Target = GetComponentInParent<T>();
    }

    private void FindPageView()
    {
        var nearest = GetComponentInParent<T>();
        if (Target == null || mAutoFind || Target == nearest) (Target, mAutoFind) = (nearest, true);
        _inUse = Target;
    }
}
