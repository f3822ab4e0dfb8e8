/*
 * Connects a scene object to a crowd. Setup asks GPUInstanceGlobalRenderer for the model, and
 * OnAssetLoadReady takes its clips, joins a group and starts the first clip. From then on OnFrame
 * updates the bounding sphere, the clock, the animation and the group's arrays, in that order.
 * Release leaves the group when the unit is switched off or destroyed, and OnActivated joins one
 * again.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace GPUInstanceRenderer;

/// <summary>A unit of a crowd. It passes its position and the time of its clip to the group that draws it.</summary>
public partial class GPUInstanceRendererGroupUpdater : Component
{
    /// <summary>Each unit starts its clip at a random moment within this time, in seconds.</summary>
    private const float LongestStart = 2;

    public string assetName = "";
    public string defaultAnimationName = "";
    public AnimationCullingType cullingType = AnimationCullingType.BasedOnRenderers;
    public bool applyRootMotion;
    public bool playAutomatically = true;
    public float speed = 1;

    [NotAuthored] public GPUInstanceRendererGroup? rendererGroup;
    /// <summary>
    /// Set by the group; -1 while the unit is in none. dataIdx changes when the group swaps units,
    /// so it must be read anew for each write.
    /// </summary>
    [NotAuthored] public int dataIdx = -1, cullingIdx = -1;
    [NotAuthored] public bool instanceVisible, isPlaying = true;

    /// <summary>Called with the name of a clip that has ended.</summary>
    public Action<string>? OnAnimFinished;

    /// <summary>Called once, when the unit has joined a crowd.</summary>
    public Action? OnAnimatorReady;

    private GPUInstanceRendererAsset? rendererAsset;
    private Vector3 boundingCenter;
    private float boundingRadius;

    public bool RendererReady { get; set; }

    public List<GPUInstanceRendererAsset.AnimationInfo>? AnimationList => rendererAsset?.animationInfos;

    public void Setup()
    {
        // Both the first frame and OnActivated lead here, and a unit that has a group must not
        // join a second one.
        if (rendererGroup != null || GPUInstanceGlobalRenderer.Instance is not { } crowds || string.IsNullOrEmpty(assetName)) return;
        if (crowds.TryGetRendererAssetByName(assetName) is { } asset) OnAssetLoadReady(asset);
        else Enabled = false;
    }

    public void OnAssetLoadReady(GPUInstanceRendererAsset? asset)
    {
        if (asset == null)
        {
            DebugLogger.LogError("实例化资源加载失败:" + (string.IsNullOrEmpty(assetName) ? "NULL" : assetName), nameof(GPUInstanceRendererGroupUpdater));
            return;
        }
        rendererAsset = asset;
        boundingCenter = asset.boundingCenter;
        boundingRadius = asset.boundingRadius;
        if (!TakeClips(asset)) return;
        if (!asset.GetUsableGroup().Add(this))
        {
            SceneObject.Destroy();
            return;
        }
        // mainTimer already holds the random start from OnAdded. With lastUpdateAnimTime at 0, the
        // first update sees, say, 1.3 seconds as passed, so the units of a crowd do not move in
        // step.
        currentTransitionTimer = transitionStartTime = lastUpdateAnimTime = currentAnimTimer = 0;
        BeginClip();
        RendererReady = true;
        // Cleared before the call, so that the receiver can set a new one.
        var ready = OnAnimatorReady;
        OnAnimatorReady = null;
        ready?.Invoke();
    }

    public void OnAdded()
    {
        mainTimer = EngineRandom.Range(0, LongestStart);
        SyncCulling();
    }

    public void OnRemoved()
    {
        rendererGroup = null;
        instanceVisible = false;
        dataIdx = -1;
        cullingIdx = -1;
        ForgetClips();
    }

    public void Release()
    {
        rendererGroup?.Remove(this);
        rendererGroup = null;
        RendererReady = false;
    }

    /// <summary>Passes the unit's bounding sphere to the group.</summary>
    public void SyncCulling()
    {
        if (rendererGroup == null || cullingIdx < 0) return;
        // With a scale of 2, a center at height 1 and a radius of 0.5 give a sphere 2 above the
        // unit, with a radius of 1.
        float scale = Transform.LossyScale.X;
        rendererGroup.UpdateBoundingSpherePosition(cullingIdx, Transform.Position + scale * boundingCenter, scale * boundingRadius);
    }

    /// <summary>Writes the unit's matrix and shader values into the arrays of the group.</summary>
    public void SyncData()
    {
        if (rendererGroup is not { worldMatrix: { } places } group || dataIdx < 0) return;
        places[dataIdx] = Transform.LocalToWorld;
        group.Vertical_0![dataIdx] = uv_vertical_0;
        group.Vertical_1![dataIdx] = uv_vertical_1;
        group.SampleLerp![dataIdx] = uv_lerp;
    }

    private void OnFirstFrame() => Setup();

    private void OnActivated()
    {
        if (rendererGroup == null) Setup();
    }

    private void OnFrame()
    {
        // Hidden units move their sphere too; otherwise they could not be reported as visible when
        // they come into view.
        SyncCulling();
        if (isPlaying) mainTimer += Time.DeltaTime * speed;
        if (!instanceVisible && cullingType != AnimationCullingType.AlwaysAnimate) return;
        if (animationStatus != AnimationStatus.None) UpdateAnimation();
        SyncData();
    }

    private void OnDeactivated()
    {
        // Leaving the group forgets the clips, so the name is saved first; BeginClip plays it when
        // the unit joins again.
        if (currentAnimInfo != null) animationBeforeDisable = currentAnimInfo.name;
        Release();
    }

    private void OnObjectDestroyed()
    {
        Release();
        (animationBeforeDisable, OnAnimFinished) = ("", null);
    }
}
