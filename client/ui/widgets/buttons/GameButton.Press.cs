using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// The scale animation of a pressed button. It uses unscaled time, so that it also runs while the game is paused.
public partial class GameButton
{
    private const float runTime = 0.06f, Pressed = 0.95f;
    public static float UpTo = 1;
    /// <summary>Not used, but set by templates. All buttons shrink to the same scale.</summary>
    public float DownTo = 0.9f;

    private bool isInitCocheScale, isPlay;
    private Vector3 cocheScale = Vector3.One, from, to, lerpValue;
    private float nowRunTime;

    /// <summary>Resets the button to its normal size at once.</summary>
    public void ResetButton()
    {
        Transform.LocalScale = cocheScale * UpTo;
        isPlay = false;
    }

    /// <summary>Stores the normal size. It is the size at the first call; later changes are ignored.</summary>
    private void initCocheScale()
    {
        if (isInitCocheScale) return;
        isInitCocheScale = true;
        cocheScale = Transform.LocalScale;
    }

    private void playTween_down() => Play(Pressed);
    private void playTween_up() => Play(UpTo);

    private void Play(float scale)
    {
        if (!IsPlayAnim) return;
        from = Transform.LocalScale;
        to = cocheScale * scale;
        nowRunTime = 0;
        isPlay = true;
    }

    private void OnFrame()
    {
        if (!isPlay) return;
        nowRunTime += Time.UnscaledDeltaTime;
        lerpValue = Vector3.Lerp(from, to, Math.Clamp(nowRunTime / runTime, 0, 1));
        Transform.LocalScale = lerpValue;
        if (lerpValue.Near(to)) isPlay = false;
    }

    private void OnDeactivated()
    {
        isPlay = false;
        Transform.LocalScale = cocheScale;
    }
}
