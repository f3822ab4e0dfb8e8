/*
 * Turns the passing of time into rows of the animation texture. SetTrigger and Play choose a clip;
 * UpdateAnimation takes the time since its last call from mainTimer and either moves the current
 * clip on or fades to the next. The results are uv_vertical_0, uv_vertical_1 and uv_lerp, which
 * SyncData passes to the group. The clips are taken from the model before the unit joins a group
 * and forgotten when it leaves, so a name asked for in between waits in animationBeforeDisable.
 */
using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;
using AnimationInfo = Cinderhold.GPUInstanceRendererAsset.AnimationInfo;

namespace GPUInstanceRenderer;

// Plays the unit's clips and finds their current rows in the animation texture.
public partial class GPUInstanceRendererGroupUpdater
{
    public enum AnimationStatus { None, Normal, Transition }

    private readonly Dictionary<string, AnimationInfo> animationInfos = new(StringComparer.OrdinalIgnoreCase);
    private AnimationStatus animationStatus;
    private AnimationInfo? currentAnimInfo, nextAnimInfo;

    /// <summary>The clip that begins as soon as the unit has joined a crowd.</summary>
    private string animationBeforeDisable = "";

    /// <summary>
    /// mainTimer is the unit's clock, and lastUpdateAnimTime is its reading at the last update.
    /// transitionStartTime is where the outgoing clip stood when the fade began.
    /// </summary>
    private float mainTimer, lastUpdateAnimTime, currentAnimTimer, currentTransitionTimer, transitionStartTime;
    private float uv_vertical_0, uv_vertical_1, uv_lerp;

    public AnimationInfo? defaultClip { get; private set; }

    /// <summary>The current clip; during a fade, the clip that it leads to.</summary>
    public AnimationInfo? CurrentAnimInfo => animationStatus switch
    {
        AnimationStatus.Transition => nextAnimInfo,
        AnimationStatus.Normal => currentAnimInfo,
        _ => null,
    };

    public void SetTrigger(string triggerName)
    {
        // BeginClip calls this when the unit has its group but is not yet ready. Testing
        // RendererReady alone would store the name again and start nothing.
        if (!RendererReady && rendererGroup == null)
        {
            animationBeforeDisable = triggerName;
            return;
        }
        if (!animationInfos.TryGetValue(triggerName, out var clip)) return;
        isPlaying = true;
        if (animationStatus == AnimationStatus.None) (currentAnimInfo, animationStatus) = (clip, AnimationStatus.Normal);
        else if (triggerName == CurrentAnimInfo?.name) return;
        else if (currentAnimInfo is { transition: > 0 })
        {
            // A trigger during a fade replaces its target and sets the fade time back to 0, while
            // the outgoing clip runs on.
            animationStatus = AnimationStatus.Transition;
            currentTransitionTimer = 0;
            nextAnimInfo = clip;
            transitionStartTime = currentAnimTimer;
        }
        else
        {
            currentAnimInfo = clip;
            nextAnimInfo = null;
            animationStatus = AnimationStatus.Normal;
        }
    }

    public void Play(string triggerName, float normalizedTime)
    {
        if (!RendererReady)
        {
            animationBeforeDisable = triggerName;
            return;
        }
        if (!animationInfos.TryGetValue(triggerName, out var clip)) return;
        isPlaying = true;
        currentAnimInfo = clip;
        nextAnimInfo = null;
        animationStatus = AnimationStatus.Normal;
        // Half of a clip of 2 seconds is 1 second; values outside 0 to 1 count as the nearer end.
        currentAnimTimer = Math.Clamp(normalizedTime, 0, 1) * clip.length;
    }

    /// <summary>Fades to another clip. The length of the fade comes from the clip, not from the argument.</summary>
    public void CrossFade(string stateName, float normalizedTransitionDuration) => SetTrigger(stateName);

    public void Pause(bool pause) => isPlaying = !pause;

    public void Stop()
    {
        isPlaying = false;
        animationStatus = AnimationStatus.Normal;
        currentAnimTimer = 0;
    }

    public void UpdateAnimation()
    {
        // Hidden units may go without updates for a while, so this can be the time of many frames,
        // which the clip catches up in one step.
        float passed = mainTimer - lastUpdateAnimTime;
        lastUpdateAnimTime = mainTimer;
        if (currentAnimInfo is not { } current || passed <= float.Epsilon) return;
        if (animationStatus == AnimationStatus.Normal)
        {
            currentAnimTimer = TimeIn(current, currentAnimTimer + passed);
            (uv_lerp, uv_vertical_0) = (0, RowOf(current, currentAnimTimer));
            uv_vertical_1 = uv_vertical_0;
            TellFinished(current, currentAnimTimer);
        }
        else if (animationStatus == AnimationStatus.Transition && nextAnimInfo is { } next) Fade(current, next, passed);
    }

    private void Fade(AnimationInfo current, AnimationInfo next, float passed)
    {
        currentAnimTimer += passed;
        // Held at the fade's length, so that the test for its end is met exactly. After 0.05
        // seconds of a fade of 0.2, uv_lerp is 0.25.
        currentTransitionTimer = Math.Min(currentTransitionTimer + passed, next.transition);
        float outgoing = TimeIn(current, currentTransitionTimer + transitionStartTime);
        TellFinished(current, outgoing);
        uv_vertical_0 = RowOf(current, outgoing);
        uv_vertical_1 = RowOf(next, TimeIn(next, currentTransitionTimer));
        uv_lerp = next.transition > 0 ? currentTransitionTimer / next.transition : 1;
        // The receiver of the event above may have started another clip.
        if (currentTransitionTimer < next.transition || animationStatus != AnimationStatus.Transition || nextAnimInfo != next) return;
        currentAnimInfo = next;
        nextAnimInfo = null;
        animationStatus = AnimationStatus.Normal;
        currentTransitionTimer = transitionStartTime = 0;
    }

    private void TellFinished(AnimationInfo clip, float time)
    {
        // TimeIn holds a clip that plays once at its length, so the end is found by comparing the
        // two, with a small margin for rounding.
        if (OnAnimFinished != null && !clip.isLoop && MathF.Abs(time - clip.length) < Math.Max(1e-6f * Math.Max(time, clip.length), float.Epsilon * 8))
            OnAnimFinished(clip.name);
    }

    /// <summary>
    /// At 2.5 seconds, a clip of 2 seconds is at 0.5 if it loops and at 2 if not. A looping clip
    /// without length stays at 0, as the remainder would not be a number.
    /// </summary>
    internal static float TimeIn(AnimationInfo clip, float time) => clip.isLoop ? clip.length > 0 ? time % clip.length : 0 : Math.Min(time, clip.length);

    /// <summary>
    /// Halfway through a clip with rows from 0.25 to 0.5, the row is 0.375.
    /// </summary>
    internal static float RowOf(AnimationInfo clip, float time) =>
        clip.length > 0 ? float.Lerp(clip.animStartV, clip.animEndV, time / clip.length) : clip.animStartV;

    /// <summary>
    /// Sets the clips of the model. Returns false if two of them have the same name, since such a model cannot be used.
    /// </summary>
    private bool TakeClips(GPUInstanceRendererAsset asset)
    {
        foreach (var clip in asset.animationInfos)
        {
            if (!animationInfos.TryAdd(clip.name, clip))
            {
                D.error("存在name:" + clip.name);
                return false;
            }
            // A name set on the unit wins over the model's own default.
            if (clip.isDefault && string.IsNullOrEmpty(defaultAnimationName)) (defaultClip, defaultAnimationName) = (clip, clip.name);
        }
        return true;
    }

    private void BeginClip()
    {
        string first = animationBeforeDisable;
        animationBeforeDisable = "";
        // A clip that was asked for earlier goes before the default, and starts even without
        // playAutomatically.
        if (first == "" && playAutomatically) first = defaultAnimationName;
        if (!string.IsNullOrEmpty(first)) SetTrigger(first);
    }

    private void ForgetClips()
    {
        // TakeClips would report the same names as duplicates if they were still here when the
        // unit joins again.
        animationInfos.Clear();
        currentAnimInfo = null;
        nextAnimInfo = null;
        animationStatus = AnimationStatus.None;
        defaultAnimationName = "";
    }
}
