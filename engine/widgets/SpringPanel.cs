/*
 * Moves the panel's object towards the target each frame and shifts the view offset the opposite
 * way. Begin reuses the object's spring or adds one; OnFrame disables it on arrival, Stop disables
 * it early without calling onFinished.
 */
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Scrolls a panel smoothly to a position, while its clip region stays in place.</summary>
public sealed class SpringPanel : Component
{
    public delegate void FinishedCall();

    private Panel? _panel;
    private ScrollView? _scrollView;

    /// <summary>The target position in the parent's space.</summary>
    public Vector3 target;
    public float strength = 10;

    /// <summary>Called once at the end. The next <see cref="Begin"/> removes it.</summary>
    public FinishedCall? onFinished;

    public static SpringPanel Begin(SceneObject panel, Vector3 target, float strength)
    {
        if (panel.GetComponent<ScrollView>() is { } scrollView) scrollView.StopFling();
        var spring = panel.GetComponent<SpringPanel>() ?? panel.AddComponent<SpringPanel>();
        spring.target = target;
        spring.strength = strength;
        // A reused spring may still hold the previous caller's delegate, so onFinished must be set
        // after Begin returns.
        spring.onFinished = null;
        spring.Enabled = true;
        return spring;
    }

    public static void Stop(SceneObject panel)
    {
        if (panel.GetComponent<SpringPanel>() is { } spring) spring.Enabled = false;
    }

    private void OnFrame()
    {
        if (_panel == null) (_panel, _scrollView) = (GetComponent<Panel>(), GetComponent<ScrollView>());
        var before = Transform.LocalPosition;
        var next = Vector3.Lerp(before, target, WidgetMath.SpringLerp(strength, Time.UnscaledDeltaTime));
        bool arrived = Vector3.Distance(next, target) < 0.25f;
        if (arrived) next = target;

        var step = next - before;
        Transform.LocalPosition = next;
        // A step of (0, 30) lowers the offset's Y by 30, so position plus offset, and with it the
        // clip region, stays put.
        if (_panel != null) _panel.ViewOffset -= step.XY();
        if (_scrollView != null) _scrollView.MoveOver(step);
        if (!arrived) return;
        // Disabling and clearing come before the call, so that the delegate can Begin another
        // movement on this panel without it being undone here.
        Enabled = false;
        var finished = onFinished;
        onFinished = null;
        finished?.Invoke();
    }
}
