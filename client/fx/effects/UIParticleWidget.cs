using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Draws all renderers below its object between the widgets of the panel, at the depth of this widget. The panel also clips those
/// renderers whose materials support it.
/// </summary>
public class UIParticleWidget : UIPlaceHolderWidget
{
    private static readonly Queue<Transform> _cacheQueue = new();
    private static MaterialPropertyBlock? _mpb;

    private readonly List<Renderer> _renderers = [];
    private readonly List<int> _rendererDepths = [];
    private readonly List<Renderer> _clipRenderers = [];
    private readonly List<int> _clipRendererDepths = [];

    private int _lastRendererQueue = -1;
    private ShaderProperty _paramId;
    private Vector4 _lastClipRegion;
    private bool resetSortingOrder, orderIsDirty, inited, useManualClipRegion;
    private Vector4 manualClipRegion;

    public bool Offset;

    /// <summary>Setting this property sorts the renderers again.</summary>
    public bool ResetSortingOrder
    {
        get => resetSortingOrder;
        set
        {
            resetSortingOrder = value;
            orderIsDirty = true;
        }
    }

    public static void ResetStatic()
    {
        _cacheQueue.Clear();
        _mpb = null;
    }

    public void Init()
    {
        _mpb ??= new MaterialPropertyBlock();
        _paramId = ClipRegion.Parameter;
        FindAllRenderers();
        inited = true;
    }

    /// <summary>
    /// Clips the renderers with another panel than that of this widget, or with the camera's view when the panel is null.
    /// </summary>
    public void SetManualRefreshPanel(Panel? panel)
    {
        if (!inited) Init();
        useManualClipRegion = true;
        if (_clipRenderers.Count > 0) manualClipRegion = ClipRegion.ToShader(ClipRegion.Of(panel, this));
    }

    public void DisableManualClipRegion() => useManualClipRegion = false;

    public void PlayPointAddEffect()
    {
        foreach (var particles in GetComponentsInChildren<ParticleSystem>()) particles.Play(true);
    }

    private void OnFirstFrame()
    {
        if (!inited) Init();
    }

    private void OnLateFrame()
    {
        if (Batch is { } call && (call.renderQueue != _lastRendererQueue || orderIsDirty))
        {
            orderIsDirty = false;
            _lastRendererQueue = call.renderQueue;
            SetOrders(_renderers, _rendererDepths);
            SetOrders(_clipRenderers, _clipRendererDepths);
        }
        UpdateShaderClipRegion();
    }

    private void OnDeactivated()
    {
        if (_lastRendererQueue == -1) return;
        TakeOrdersBack(_renderers);
        TakeOrdersBack(_clipRenderers);
        _lastRendererQueue = -1;
    }

    // Renderers below another place holder belong to that one.
    public void FindAllRenderers()
    {
        _cacheQueue.Clear();
        _cacheQueue.Enqueue(Transform);
        while (_cacheQueue.TryDequeue(out var at))
        {
            if (at != Transform && at.GetComponent<UIPlaceHolderWidget>() != null) continue;
            foreach (var component in at.SceneObject.Components)
            {
                if (component is not Renderer renderer) continue;
                bool clips = renderer.UsedMaterial.HasProperty(_paramId);
                (clips ? _clipRenderers : _renderers).Add(renderer);
                (clips ? _clipRendererDepths : _rendererDepths).Add(renderer.SortingOrder);
            }
            foreach (var child in at.Children) _cacheQueue.Enqueue(child);
        }
    }

    private void SetOrders(List<Renderer> renderers, List<int> depths)
    {
        for (int i = 0; i < renderers.Count; i++)
            if (renderers[i] != null) renderers[i].SortingOrder = _lastRendererQueue + depths[i];
    }

    private void TakeOrdersBack(List<Renderer> renderers)
    {
        foreach (var renderer in renderers)
            if (renderer != null) renderer.SortingOrder -= _lastRendererQueue;
    }

    public void UpdateShaderClipRegion()
    {
        if (_clipRenderers.Count == 0) return;
        if (useManualClipRegion) Clip(manualClipRegion);
        else if (ClipRegion.HasChanged(panel, ref _lastClipRegion)) Clip(ClipRegion.ToShader(_lastClipRegion));
    }

    private void Clip(Vector4 region)
    {
        foreach (var renderer in _clipRenderers)
            if (renderer != null) ClipRegion.Give(renderer, _mpb ??= new MaterialPropertyBlock(), region);
    }
}
