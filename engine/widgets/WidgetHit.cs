using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The topmost object whose collider lies under a point of the screen.</summary>
internal readonly record struct WidgetHit(SceneObject Object, Vector3 Place)
{
    public static WidgetHit? Find(Camera camera, Vector2 screen)
    {
        var rect = camera.PixelRect;
        if (screen.X < rect.XMin || screen.Y < rect.YMin || screen.X > rect.XMax || screen.Y > rect.YMax) return null;
        var ray = camera.ScreenRay(screen);
        WidgetHit? best = null;
        (int, int, int, int) bestOrder = default;
        foreach (var collider in Collider.Running)
        {
            var target = collider.SceneObject;
            if ((camera.CullingMask >> target.Layer & 1) == 0 || !collider.Raycast(ray, out float distance)) continue;
            var order = OrderOf(target, out var panel);
            if (best != null && order.CompareTo(bestOrder) < 0) continue;
            var place = ray.At(distance);
            if (panel != null && !panel.IsVisible(place)) continue;
            (best, bestOrder) = (new WidgetHit(target, place), order);
        }
        return best;
    }

    /// <summary>
    /// The object's position in the drawing order: that of its panel, then that of its widget or of the lowest widget below it.
    /// </summary>
    private static (int Panel, int PanelId, int Widget, int Id) OrderOf(SceneObject target, out Panel? panel)
    {
        var widget = target.GetComponent<Widget>();
        int depth = int.MaxValue;
        if (widget != null) depth = widget.depth;
        else LowestBelow(target.Transform, ref depth);
        panel = widget?.panel ?? target.GetComponentInParent<Panel>();
        return (panel?.depth ?? int.MinValue, panel?.Id ?? 0, depth == int.MaxValue ? 0 : depth, target.Id);
    }

    private static void LowestBelow(Transform at, ref int depth)
    {
        foreach (var child in at.Children)
        {
            if (!child.SceneObject.ActiveInHierarchy || child.GetComponent<Panel>() != null) continue;
            if (child.GetComponent<Widget>() is { } widget && widget.depth < depth) depth = widget.depth;
            LowestBelow(child, ref depth);
        }
    }
}
