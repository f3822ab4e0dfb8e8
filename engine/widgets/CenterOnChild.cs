using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Makes a scroll view stop with one of this object's children in its center.</summary>
public sealed class CenterOnChild : Component
{
    public delegate void CenterCall(SceneObject? centered);

    private ScrollView? _scrollView;

    public float springStrength = 8;

    /// <summary>The length of a drag that moves on to the next child, even if the last one is still nearer; 0 for none.</summary>
    public float DragToTurnPage;

    /// <summary>Raised when another child was chosen.</summary>
    public event CenterCall? Centered;
    /// <summary>Called when the chosen child has reached the center.</summary>
    public SpringPanel.FinishedCall? onFinished;

    public SceneObject? ChildInCenter { get; private set; }

    /// <summary>Scrolls to the child that is nearest to the center.</summary>
    public void Recenter()
    {
        if (FindScrollView() is not { } view || Transform.ChildCount == 0) return;
        var middle = Middle(view.panel);
        // The child is chosen by where the glide would end, not by where the finger was lifted.
        var coming = view.GlideLeft;
        var point = middle - Transform.TransformVector(WidgetMath.SpringDampen(ref coming, view.Friction, 2));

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

        if (DragToTurnPage > 0 && WidgetInput.EventTouch is { } touch && ChildInCenter != null
            && ReferenceEquals(children[closest].SceneObject, ChildInCenter))
        {
            float way = view.movement == ScrollMovement.Vertical ? touch.Traveled.Y : -touch.Traveled.X;
            int next = closest + (way > DragToTurnPage ? 1 : way < -DragToTurnPage ? -1 : 0);
            if (next >= 0 && next < children.Count) closest = next;
        }
        CenterOn(children[closest]);
    }

    /// <param name="notify">Whether <see cref="Centered"/> is raised.</param>
    public void CenterOn(Transform? target, bool notify = true)
    {
        if (target == null || FindScrollView() is not { } view)
        {
            ChildInCenter = null;
        }
        else
        {
            ChildInCenter = target.SceneObject;
            var panel = view.panel.Transform;
            var way = panel.InverseTransformPoint(target.Position) - panel.InverseTransformPoint(Middle(view.panel));
            if (!view.ScrollsAcross) way.X = 0;
            if (!view.ScrollsUpAndDown) way.Y = 0;
            way.Z = 0;
            SpringPanel.Begin(panel.SceneObject, panel.LocalPosition - way, springStrength).onFinished = onFinished;
        }
        if (notify) Centered?.Invoke(ChildInCenter);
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
        if (_scrollView != null) _scrollView.DragEnded += Recenter;
        return _scrollView;
    }

    private void OnFirstFrame()
    {
        if (ChildInCenter == null) Recenter();
    }

    private void OnObjectDestroyed()
    {
        if (_scrollView != null) _scrollView.DragEnded -= Recenter;
    }
}
