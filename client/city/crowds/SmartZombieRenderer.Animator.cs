/*
 * Forwards the animator interface to _updater, which OnLoaded sets only for a figure in
 * GPUInstancing mode and Unload clears. While it is null, reads give neutral values such as 0,
 * false or an empty name, and writes and calls are dropped without being stored.
 */
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

// These members only work for a figure that is drawn as part of a crowd.
public partial class SmartZombieRenderer : IGPUInstancingAnimator
{
    public bool IsPlaying => _updater is { isPlaying: true };
    public string DefaultClipName => _updater?.defaultClip?.name ?? "";
    public bool PlayAutomatically => _updater is { playAutomatically: true };

    public float Speed
    {
        get => _updater?.speed ?? 0;
        // A speed set before the template has loaded is lost, so it has to be set again
        // afterwards.
        set => _updater?.speed = value;
    }

    public bool ApplyRootMotion
    {
        get => _updater is { applyRootMotion: true };
        set => _updater?.applyRootMotion = value;
    }

    public AnimationCullingType AnimationCullingType
    {
        get => _updater?.cullingType ?? AnimationCullingType.BasedOnRenderers;
        set => _updater?.cullingType = value;
    }

    public List<GPUInstanceRendererAsset.AnimationInfo>? AnimationInfos => _updater?.AnimationList;
    public GPUInstanceRendererAsset.AnimationInfo? CurrentAnimationInfo => _updater?.CurrentAnimInfo;

    public void Pause(bool pause) => _updater?.Pause(pause);
    /// <summary>
    /// Leaves _currentTriggerType unchanged, so SetAnimTrigger still compares with its own last
    /// trigger, not with this clip.
    /// </summary>
    public void Play(string stateName, float normalizedTime) => _updater?.Play(stateName, normalizedTime);
    public void Stop() => _updater?.Stop();
    public void CrossFade(string stateName, float normalizedTransitionDuration) =>
        _updater?.CrossFade(stateName, normalizedTransitionDuration);
    public int GetClipCount() => AnimationInfos?.Count ?? 0;

    /// <summary>Always returns null, since the figures of a crowd have no bones.</summary>
    public Transform? GetBoneTransform(string bondTag) => null;
}
