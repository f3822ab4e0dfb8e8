using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The part of the world in which effects between widgets are seen: left and lower edge, width and height.</summary>
internal static class ClipRegion
{
    private const float LeastChange = 0.00001f;

    public static readonly ShaderProperty Parameter = "_ClipRange0";

    /// <summary>That of a panel; without one, what the interface's camera sees at the widget's distance.</summary>
    public static Vector4 Of(Panel? panel, Widget widget) =>
        panel != null ? Between(panel.worldCorners)
        : WidgetInput.mainCamera is { } camera ? Between(camera.CornersAt(widget.DistanceFromCamera))
        : new Vector4(0, 0, 1, 1);

    /// <summary>Whether a panel clips, and does so elsewhere than before.</summary>
    public static bool HasChanged(Panel? panel, ref Vector4 last)
    {
        if (panel == null || !panel.Clips) return false;
        var region = Between(panel.worldCorners);
        var change = Vector4.Abs(region - last);
        if (MathF.Max(MathF.Max(change.X, change.Y), MathF.Max(change.Z, change.W)) < LeastChange) return false;
        last = region;
        return true;
    }

    /// <summary>For a shader, which multiplies a place with the second half and adds the first: within the region that gives 0 to 1.</summary>
    public static Vector4 ToShader(Vector4 region) => new(-region.X / region.Z, -region.Y / region.W, 1 / region.Z, 1 / region.W);

    /// <summary>Sets it on a renderer and leaves its other properties.</summary>
    public static void Give(Renderer renderer, MaterialPropertyBlock block, Vector4 region)
    {
        renderer.GetPropertyBlock(block);
        block.SetVector(Parameter, region);
        renderer.SetPropertyBlock(block);
    }

    private static Vector4 Between(Vector3[] corners) =>
        new(corners[0].X, corners[0].Y, corners[2].X - corners[0].X, corners[2].Y - corners[0].Y);
}
