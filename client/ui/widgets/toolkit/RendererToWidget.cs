using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Draws the renderers below its object between the widgets of a panel, at the depth of one of them.</summary>
public abstract class RendererToWidget : Component
{
    /// <summary>The widget whose depth the renderers use; null for the nearest widget among the parents.</summary>
    public Widget? bindTarget;

    /// <summary>Whether the sorting order of the renderers is left unchanged.</summary>
    public bool useCustom;

    // The last render queue and sorting order that were set.
    [NotAuthored] public int renderQueue_ReadOnly, sortingOrder_ReadOnly;
    [NotAuthored] public string sortingLayer_ReadOnly = "";
    private IReadOnlyList<Renderer> _renderers = [];
    private Panel? _panel;

    public void RefreshSortingOrder()
    {
        _renderers = FindRenderers();
        modifySortingOrder();
    }

    /// <summary>Sets the sorting order of the renderers, if the widget was already drawn.</summary>
    public void modifySortingOrder()
    {
        if (useCustom || bindTarget == null || bindTarget.Batch is not { } call || _renderers.Count == 0) return;
        renderQueue_ReadOnly = call.mRenderQueue;
        sortingOrder_ReadOnly = call.mSortingOrder;
        sortingLayer_ReadOnly = call.sortingLayerName;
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

    /// <summary>Called when the renderers have a new render queue.</summary>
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

    // A widget gets its render queue when it is first drawn, and another one when its neighbors change. The panel raises no event
    // for this.
    private void OnLateFrame()
    {
        if (bindTarget != null && bindTarget.Batch is { } call && call.mRenderQueue != renderQueue_ReadOnly) modifySortingOrder();
    }

    private void OnObjectDestroyed()
    {
        if (_panel != null) _panel.onRenderQueueChanged -= OnRenderQueueChange;
    }
}
