using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Plays the animation clips of a figure that may be drawn as part of a crowd.</summary>
public interface IGPUInstancingAnimator
{
    bool IsPlaying { get; }
    string DefaultClipName { get; }
    bool PlayAutomatically { get; }
    float Speed { get; set; }
    bool ApplyRootMotion { get; set; }
    AnimationCullingType AnimationCullingType { get; set; }
    List<GPUInstanceRendererAsset.AnimationInfo>? AnimationInfos { get; }
    GPUInstanceRendererAsset.AnimationInfo? CurrentAnimationInfo { get; }
    void Pause(bool pause);
    void Play(string stateName, float normalizedTime);
    void Stop();
    void CrossFade(string stateName, float normalizedTransitionDuration);
    int GetClipCount();
    Transform? GetBoneTransform(string bondTag);
}
