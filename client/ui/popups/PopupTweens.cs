using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Ends, stops and resets the tweens that popup transitions play.</summary>
internal static class PopupTweens
{
    /// <summary>Moves a running tween to its end.</summary>
    public static void End(WidgetTween? tween)
    {
        if (tween == null || !tween.Enabled) return;
        tween.Sample(1, true);
        tween.Enabled = false;
    }

    /// <summary>Stops a tween and leaves its object in the current state.</summary>
    public static void Halt<T>(ref T? tween) where T : WidgetTween
    {
        if (tween != null) tween.Enabled = false;
        tween = null;
    }

    /// <summary>Stops a tween and resets its object to the start of the tween.</summary>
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
