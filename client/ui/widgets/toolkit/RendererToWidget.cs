using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Draws the renderers below its object in the order of a panel's widgets, at the place of one of them.</summary>
public abstract class RendererToWidget : Component
{
    /// <summary>The widget whose place the renderers take; without one, the nearest widget above this object.</summary>
    public Widget? bindTarget;

    /// <summary>True to leave the order of the renderers alone.</summary>
    public bool useCustom;

    // The order that the renderers were given last.
    [NotAuthored] public int renderQueue_ReadOnly, sortingOrder_ReadOnly;
    [NotAuthored] public string sortingLayer_ReadOnly = "";
    private IReadOnlyList<Renderer> _renderers = [];
    private Panel? _panel;

    public void RefreshSortingOrder()
    {
        _renderers = FindRenderers();
        modifySortingOrder();
    }

    /// <summary>Gives the renderers their place in the order, if the widget has one.</summary>
    public void modifySortingOrder()
    {
        if (useCustom || bindTarget == null || bindTarget.Batch is not { } call || _renderers.Count == 0) return;
        (renderQueue_ReadOnly, sortingOrder_ReadOnly, sortingLayer_ReadOnly) = (call.mRenderQueue, call.mSortingOrder, call.sortingLayerName);
        foreach (var renderer in _renderers)
        {
            if (renderer == null) continue;
            renderer.SortingLayerName = call.sortingLayerName;
            renderer.SortingOrder = call.mRenderQueue;
        }
        OnPlaced(call.mRenderQueue);
    }

    public void OnRenderQueueChange(Panel panel) => modifySortingOrder();

    protected abstract IReadOnlyList<Renderer> FindRenderers();

    /// <summary>The renderers have got this place in the order.</summary>
    protected virtual void OnPlaced(int renderQueue)
    {
    }

    private void OnActivated()
    {
        if (bindTarget == null) bindTarget = GetComponentInParent<Widget>();
        RefreshSortingOrder();
    }

    private void OnFirstFrame()
    {
        _panel = bindTarget == null ? null : bindTarget.panel;
        if (_panel != null) _panel.onRenderQueueChanged += OnRenderQueueChange;
    }

    // A widget gets its place when it is first drawn, and another one when its neighbors change: the panel tells of neither.
    private void OnLateFrame()
    {
        if (bindTarget != null && bindTarget.Batch is { } call && call.mRenderQueue != renderQueue_ReadOnly) modifySortingOrder();
    }

    private void OnObjectDestroyed()
    {
        if (_panel != null) _panel.onRenderQueueChanged -= OnRenderQueueChange;
    }
}
