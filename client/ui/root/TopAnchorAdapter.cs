/*
 * Shifts its object by an amount that depends on the window's proportions, on the first frame and
 * after each resize until the object is destroyed. Adapt applies the difference from the shift
 * already made, so resizes do not add up.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Moves an object up on tall screens, so that it stays at the top.</summary>
public class TopAnchorAdapter : Component
{
    public float hwRatio = 2.18f;
    private float _moved;

    private void OnFirstFrame()
    {
        Adapt();
        Screen.Resized += Adapt;
    }

    private void OnObjectDestroyed() => Screen.Resized -= Adapt;

    private void Adapt()
    {
        float way = Way((float)Screen.Height / Screen.Width);
        Transform.LocalPosition += new Vector3(0, way - _moved, 0);
        _moved = way;
    }

    /// <summary>
    /// With no safe area, 1080 x 2400 has a ratio of 2.22, which is capped at 2.18. The height is
    /// then 2354, and the shift (2354 - 1920) / 2 = 217.
    /// </summary>
    private float Way(float ratio)
    {
        if (ratio <= 1.78f) return 0;
        var manager = UIManager.instance!;
        float height = MathF.Round(MathF.Min(ratio, hwRatio) * 1080);
        return (height - 1920 - manager.SafeAreaTopOffset - manager.SafeAreaBottomOffset) * 0.5f;
    }
}
