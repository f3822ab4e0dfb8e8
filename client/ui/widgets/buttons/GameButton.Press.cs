using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// How it shrinks under the finger. It runs by itself, so that it moves while the game's clock is paused.
public partial class GameButton
{
    private const float runTime = 0.06f, Pressed = 0.95f;
    public static float UpTo = 1;
    /// <summary>Templates carry it; all buttons shrink alike.</summary>
    public float DownTo = 0.9f;

    private bool isInitCocheScale, isPlay;
    private Vector3 cocheScale = Vector3.One, from, to, lerpValue;
    private float nowRunTime;

    /// <summary>Back to its full size at once.</summary>
    public void ResetButton()
    {
        Transform.LocalScale = cocheScale * UpTo;
        isPlay = false;
    }

    /// <summary>The size at rest is that of the first moment, whatever is done to it later.</summary>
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
        (from, to, nowRunTime, isPlay) = (Transform.LocalScale, cocheScale * scale, 0, true);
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
