/*
 * Plays the clips of an asset by turning time into texture rows. Play chooses a clip and either
 * starts it, cuts to it or begins a blend; CalculateAnimationStatus, called with the elapsed time,
 * advances the timers and returns two rows and the weight between them. Both share the status, the
 * clips and the timers, so Play must come first.
 */
using System;
using Cinderhold;
using Cinderhold.Engine;
using AnimationInfo = Cinderhold.GPUInstanceRendererAsset.AnimationInfo;
using AnimationStatus = GPUInstanceRenderer.GPUInstanceRendererGroupUpdater.AnimationStatus;

namespace GPUInstanceRenderer;

/// <summary>An example of how a unit of a crowd finds its rows in the animation texture.</summary>
public class GPUInstanceRendererExample : Component
{
    public GPUInstanceRendererAsset? asset;
    [NotAuthored] public bool isPlaying;
    [NotAuthored] public float[] Vertical_0 = new float[1], Vertical_1 = new float[1], SampleLerp = new float[1];

    private AnimationInfo? currentAnimInfo, nextAnimInfo;
    private AnimationStatus animationStatus;
    private float currentAnimTimer, currentTransitionTimer, transitionStartTime;

    public void Play(string animationName)
    {
        isPlaying = true;
        if (asset?.animationInfos.Find(clip => clip.name == animationName) is not { } chosen) return;
        if (animationStatus == AnimationStatus.None) (currentAnimInfo, animationStatus) = (chosen, AnimationStatus.Normal);
        else if (chosen == (animationStatus == AnimationStatus.Transition ? nextAnimInfo : currentAnimInfo)) return;
        else if (animationStatus == AnimationStatus.Normal && chosen.transition <= 0) (currentAnimInfo, currentAnimTimer) = (chosen, 0);
        else
        {
            animationStatus = AnimationStatus.Transition;
            // A call during a blend replaces the incoming clip and starts the weight at 0 again,
            // while the old clip goes on from its own timer.
            nextAnimInfo = chosen;
            currentTransitionTimer = 0;
            transitionStartTime = currentAnimTimer;
        }
    }

    public void CalculateAnimationStatus(float timeElapsed, out float uv_vertical_0, out float uv_vertical_1, out float uv_lerp)
    {
        uv_vertical_0 = uv_vertical_1 = uv_lerp = 0;
        if (currentAnimInfo is not { } current) return;
        currentAnimTimer += timeElapsed;
        if (animationStatus == AnimationStatus.Normal)
        {
            currentAnimTimer = GPUInstanceRendererGroupUpdater.TimeIn(current, currentAnimTimer);
            uv_vertical_0 = uv_vertical_1 = GPUInstanceRendererGroupUpdater.RowOf(current, currentAnimTimer);
            return;
        }
        if (nextAnimInfo is not { } next) return;
        currentTransitionTimer = Math.Min(currentTransitionTimer + timeElapsed, next.transition);
        uv_vertical_0 = RowAt(current, currentTransitionTimer + transitionStartTime);
        uv_vertical_1 = RowAt(next, currentTransitionTimer);
        // With a transition of 0.4 seconds, 0.1 seconds in gives a weight of 0.25. A transition of
        // 0 skips the division, gives 1 and ends the blend in this call.
        uv_lerp = next.transition > 0 ? currentTransitionTimer / next.transition : 1;
        if (currentTransitionTimer < next.transition) return;
        currentAnimInfo = next;
        nextAnimInfo = null;
        animationStatus = AnimationStatus.Normal;
        currentAnimTimer = currentTransitionTimer = transitionStartTime = 0;
    }

    private static float RowAt(AnimationInfo clip, float time) =>
        GPUInstanceRendererGroupUpdater.RowOf(clip, GPUInstanceRendererGroupUpdater.TimeIn(clip, time));
}
