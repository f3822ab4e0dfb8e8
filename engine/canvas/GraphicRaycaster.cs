using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Makes the elements of the canvas on the same object touchable.</summary>
public sealed class GraphicRaycaster : Component
{
    private static readonly List<CanvasGraphic> _graphics = [];

    /// <summary>Adds the elements under a pointer to the hits on other canvases, the topmost first.</summary>
    public void Raycast(PointerEvent pointer, List<PointerHit> hits)
    {
        if (GetComponent<Canvas>() is not { IsRunning: true } canvas) return;
        var camera = canvas.SeenBy;
        _graphics.Clear();
        canvas.Collect(_graphics);
        int at = 0;
        while (at < hits.Count && !IsAbove(canvas, hits[at])) at++;
        for (int i = _graphics.Count - 1; i >= 0; i--)
        {
            var graphic = _graphics[i];
            if (!graphic.RaycastTarget || !graphic.Contains(pointer.Position, camera)) continue;
            hits.Insert(at++, new PointerHit(graphic.SceneObject, graphic, this, DistanceOf(canvas)));
        }
    }

    private static float DistanceOf(Canvas canvas) =>
        canvas.SeenBy is { } camera ? System.Numerics.Vector3.Dot(canvas.Transform.Position - camera.Transform.Position, camera.Transform.Forward) : 0;

    private static bool IsAbove(Canvas canvas, PointerHit hit)
    {
        var other = hit.Raycaster!.GetComponent<Canvas>()!;
        return (canvas.SortingLayer, canvas.SortingOrder, -DistanceOf(canvas)).CompareTo((other.SortingLayer, other.SortingOrder, -hit.Distance)) > 0;
    }

    private protected override void OnActivating() => PointerEvents.Add(this);
    private protected override void OnDeactivating() => PointerEvents.Remove(this);
}
