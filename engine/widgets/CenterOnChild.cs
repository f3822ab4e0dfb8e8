using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Lets a scroll view come to rest with one of this object's children in its middle.</summary>
public sealed class CenterOnChild : Component
{
    public delegate void CenterCall(SceneObject? centered);

    private ScrollView? _scrollView;

    public float springStrength = 8;

    /// <summary>A drag this long goes on to the next child, even if the last one is still nearer. 0 turns that off.</summary>
    public float nextPageThreshold;

    /// <summary>Told when another child was chosen.</summary>
    public event CenterCall? onCenter;
    /// <summary>Called when the chosen child arrived in the middle.</summary>
    public SpringPanel.FinishedCall? onFinished;

    public SceneObject? centeredObject { get; private set; }

    /// <summary>Goes to the child that is nearest to the middle.</summary>
    public void Recenter()
    {
        if (FindScrollView() is not { } view || Transform.ChildCount == 0) return;
        var middle = Middle(view.panel);
        // Where a fling would end counts, not where the finger left.
        var coming = view.currentMomentum;
        var point = middle - Transform.TransformVector(WidgetMath.SpringDampen(ref coming, view.dampenStrength, 2));

        var children = Transform.Children;
        int closest = -1;
        float least = float.MaxValue;
        for (int i = 0; i < children.Count; i++)
        {
            if (!children[i].SceneObject.ActiveInHierarchy) continue;
            float distance = Vector3.DistanceSquared(children[i].Position, point);
            if (distance >= least) continue;
            (closest, least) = (i, distance);
        }
        if (closest < 0) return;

        if (nextPageThreshold > 0 && WidgetInput.currentTouch is { } touch && centeredObject != null
            && ReferenceEquals(children[closest].SceneObject, centeredObject))
        {
            float way = view.movement == ScrollMovement.Vertical ? touch.totalDelta.Y : -touch.totalDelta.X;
            int next = closest + (way > nextPageThreshold ? 1 : way < -nextPageThreshold ? -1 : 0);
            if (next >= 0 && next < children.Count) closest = next;
        }
        CenterOn(children[closest]);
    }

    /// <param name="notify">Tells <see cref="onCenter"/>.</param>
    public void CenterOn(Transform? target, bool notify = true)
    {
        if (target == null || FindScrollView() is not { } view)
        {
            centeredObject = null;
        }
        else
        {
            centeredObject = target.SceneObject;
            var panel = view.panel.Transform;
            var way = panel.InverseTransformPoint(target.Position) - panel.InverseTransformPoint(Middle(view.panel));
            if (!view.canMoveHorizontally) way.X = 0;
            if (!view.canMoveVertically) way.Y = 0;
            way.Z = 0;
            SpringPanel.Begin(panel.SceneObject, panel.LocalPosition - way, springStrength).onFinished = onFinished;
        }
        if (notify) onCenter?.Invoke(centeredObject);
    }

    private static Vector3 Middle(Panel panel)
    {
        var corners = panel.worldCorners;
        return (corners[0] + corners[2]) / 2;
    }

    private ScrollView? FindScrollView()
    {
        if (_scrollView != null) return _scrollView;
        _scrollView = GetComponentInParent<ScrollView>();
        if (_scrollView != null) _scrollView.onDragFinished += Recenter;
        return _scrollView;
    }

    private void OnFirstFrame()
    {
        if (centeredObject == null) Recenter();
    }

    private void OnObjectDestroyed()
    {
        if (_scrollView != null) _scrollView.onDragFinished -= Recenter;
    }
}
