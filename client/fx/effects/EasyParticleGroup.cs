using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Draws a list of renderers between the widgets of a panel, at the depth of this widget.</summary>
public class EasyParticleGroup : UIPlaceHolderWidget
{
    [Authored]
    public class Item
    {
        public Renderer? renderer;
        /// <summary>The order among the renderers of this group.</summary>
        public int order;
        /// <summary>True if the renderer is clipped by the panel.</summary>
        public bool clip = true;
    }

    private static MaterialPropertyBlock? _mpb;

    public List<Item> allItems = [];

    private readonly List<Item> clipNodes = [];
    private int lastQueue;
    private bool inited, useManualClipRegion;
    private ShaderProperty _paramId;
    private Vector4 _lastClipRegion, manualClipRegion;

    public static void ResetStatic() => _mpb = null;

    public void Init()
    {
        inited = true;
        _paramId = ClipRegion.Parameter;
        foreach (var item in allItems)
            if (item.clip && item.renderer != null && item.renderer.UsedMaterial.HasProperty(_paramId)) clipNodes.Add(item);
    }

    /// <summary>
    /// Clips the renderers with another panel than that of this widget, or with the camera's view when the panel is null.
    /// </summary>
    public void SetManualRefreshPanel(Panel? panel)
    {
        if (!inited) Init();
        useManualClipRegion = true;
        if (clipNodes.Count > 0) manualClipRegion = ClipRegion.ToShader(ClipRegion.Of(panel, this));
    }

    /// <summary>Lists all renderers below this object, for widgets that are made by code.</summary>
    public void Reset()
    {
        allItems.Clear();
        foreach (var renderer in GetComponentsInChildren<Renderer>(includeInactive: true)) allItems.Add(new Item { renderer = renderer });
    }

    private void OnFirstFrame()
    {
        if (!inited) Init();
    }

    private void OnLateFrame()
    {
        if (!inited) Init();
        if (Batch is not { } call) return;
        if (call.renderQueue != lastQueue)
        {
            lastQueue = call.renderQueue;
            foreach (var item in allItems)
                if (item.renderer != null) item.renderer.SortingOrder = lastQueue + item.order;
        }
        UpdateShaderClipRegion();
    }

    private void UpdateShaderClipRegion()
    {
        if (clipNodes.Count == 0) return;
        if (useManualClipRegion) Clip(manualClipRegion);
        else if (ClipRegion.HasChanged(panel, ref _lastClipRegion)) Clip(ClipRegion.ToShader(_lastClipRegion));
    }

    private void Clip(Vector4 region)
    {
        _mpb ??= new MaterialPropertyBlock();
        foreach (var item in clipNodes)
            if (item.renderer != null) ClipRegion.Give(item.renderer, _mpb, region);
    }
}
