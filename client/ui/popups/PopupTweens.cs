using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>What transitions do with the tweens that make them seen.</summary>
internal static class PopupTweens
{
    /// <summary>Jumps to the end of one that still runs.</summary>
    public static void End(WidgetTween? tween)
    {
        if (tween == null || !tween.Enabled) return;
        tween.Sample(1, true);
        tween.Enabled = false;
    }

    /// <summary>Leaves things where they are.</summary>
    public static void Halt<T>(ref T? tween) where T : WidgetTween
    {
        if (tween != null) tween.Enabled = false;
        tween = null;
    }

    /// <summary>Puts things back where they began.</summary>
    public static void Reset<T>(ref T? tween) where T : WidgetTween
    {
        if (tween != null)
        {
            tween.ResetToBeginning();
            tween.Enabled = false;
        }
        tween = null;
    }
}
