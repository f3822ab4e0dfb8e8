using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The visible region of effects between widgets, in the world: left edge, lower edge, width and height.</summary>
internal static class ClipRegion
{
    private const float LeastChange = 0.00001f;

    public static readonly ShaderProperty Parameter = "_ClipRange0";

    /// <summary>
    /// Returns the region of a panel. Without a panel, it is the view of the interface's camera at the widget's distance.
    /// </summary>
    public static Vector4 Of(Panel? panel, Widget widget) =>
        panel != null ? Between(panel.worldCorners)
        : WidgetInput.mainCamera is { } camera ? Between(camera.CornersAt(widget.DistanceFromCamera))
        : new Vector4(0, 0, 1, 1);

    /// <summary>True if the panel clips its content and its region has changed.</summary>
    public static bool HasChanged(Panel? panel, ref Vector4 last)
    {
        if (panel == null || !panel.Clips) return false;
        var region = Between(panel.worldCorners);
        var change = Vector4.Abs(region - last);
        if (MathF.Max(MathF.Max(change.X, change.Y), MathF.Max(change.Z, change.W)) < LeastChange) return false;
        last = region;
        return true;
    }

    /// <summary>Converts a region for a shader: position * (z, w) + (x, y) is between 0 and 1 inside the region.</summary>
    public static Vector4 ToShader(Vector4 region) => new(-region.X / region.Z, -region.Y / region.W, 1 / region.Z, 1 / region.W);

    /// <summary>Sets the region on a renderer and keeps the renderer's other properties.</summary>
    public static void Give(Renderer renderer, MaterialPropertyBlock block, Vector4 region)
    {
        renderer.GetPropertyBlock(block);
        block.SetVector(Parameter, region);
        renderer.SetPropertyBlock(block);
    }

    private static Vector4 Between(Vector3[] corners) =>
        new(corners[0].X, corners[0].Y, corners[2].X - corners[0].X, corners[2].Y - corners[0].Y);
}
