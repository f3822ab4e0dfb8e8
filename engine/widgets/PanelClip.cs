using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// The shader properties for the clip regions of a panel and the panels around it. A point of the world, multiplied by the last two
/// numbers of a range and added to the first two, runs from 0 to 1 within the region.
/// </summary>
internal sealed class PanelClip(Panel panel)
{
    private const int Most = 3;
    private static readonly Vector4 _everywhere = new(0.5f, 0.5f, 0, 0);
    private static readonly ShaderProperty[] _ranges = ["_ClipRange0", "_ClipRange1", "_ClipRange2"];
    private static readonly ShaderProperty[] _softnesses = ["_ClipSoftness0", "_ClipSoftness1", "_ClipSoftness2"];

    private readonly MaterialPropertyBlock _block = new();
    private readonly Vector4[] _last = new Vector4[Most * 2];

    /// <summary>Returns the current properties.</summary>
    public MaterialPropertyBlock Update()
    {
        int count = 0;
        for (var at = panel; at != null && count < Most; at = at.parentPanel)
            if (at.Clips) Set(count++, RangeOf(at), SoftnessOf(at));
        while (count < Most) Set(count++, _everywhere, Vector4.Zero);
        return _block;
    }

    private void Set(int number, Vector4 range, Vector4 softness)
    {
        if (_last[number * 2] == range && _last[number * 2 + 1] == softness) return;
        (_last[number * 2], _last[number * 2 + 1]) = (range, softness);
        _block.SetVector(_ranges[number], range);
        _block.SetVector(_softnesses[number], softness);
    }

    private static Vector4 RangeOf(Panel panel)
    {
        var corners = panel.worldCorners;
        Vector2 low = corners[0].XY(), size = corners[2].XY() - low;
        // A region with the size 0 hides everything.
        return size.X <= 0 || size.Y <= 0 ? new(-1, -1, 0, 0) : new(-low / size, 1 / size.X, 1 / size.Y);
    }

    /// <summary>The width of the faded edges, as a share of the region.</summary>
    private static Vector4 SoftnessOf(Panel panel)
    {
        var region = panel.ShownArea;
        return new(panel.EdgeFade.X / region.Z, panel.EdgeFade.Y / region.W, 0, 0);
    }
}
