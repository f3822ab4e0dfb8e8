/*
 * Wraps each particle widget with a relative order, so that one base depth or one clipping panel
 * can be passed on to the whole group. The wrappers are collected on the first use by InitSelf,
 * which the public setters call themselves, so no separate setup call is needed. A widget added
 * later gets its depth only when Depth is set again.
 */
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Sets the depth of several effects together. Their order among each other stays.</summary>
public class EasyParticleLayer : Component
{
    [Authored]
    public class Layer
    {
        public SceneObject? obj;
        public int order;
    }

    public class Widget
    {
        public UIParticleWidget? widget;
        public int order;

        public int Depth
        {
            set
            {
                if (widget == null) return;
                widget.ResetSortingOrder = true;
                // With a base depth of 10, a widget of order 3 gets depth 13.
                widget.depth = value + order;
            }
        }

        public void SetManualRefreshPanel(Panel? panel)
        {
            if (widget != null) widget.SetManualRefreshPanel(panel);
        }
    }

    public List<Layer> layers = [];

    /// <summary>The widget whose depth the effects get at the start.</summary>
    public Engine.Widget? autoWidget;

    private ILDictionary<int, Widget>? allParticleWidgets;
    private Dictionary<int, int>? orders;
    private bool inited;

    public int Depth
    {
        set
        {
            InitSelf();
            for (int i = 0; i < allParticleWidgets!.Count; i++) allParticleWidgets.At(i).Depth = value;
        }
    }

    public void SetManualRefreshPanel(Panel? panel)
    {
        InitSelf();
        for (int i = 0; i < allParticleWidgets!.Count; i++) allParticleWidgets.At(i).SetManualRefreshPanel(panel);
    }

    public void TryAddWidget(UIParticleWidget? widget)
    {
        if (widget == null) return;
        InitSelf();
        int id = widget.SceneObject.Id;
        // The key is the object's id, so an object that is both a child and a listed layer is
        // added once.
        if (!allParticleWidgets!.ContainsKey(id)) allParticleWidgets.Add(id, new Widget { widget = widget, order = GetRelativeOrder(id) });
    }

    /// <summary>Returns the order of the object with this id in the list of layers.</summary>
    public int GetRelativeOrder(int id) => orders?.GetValueOrDefault(id) ?? 0;

    private void InitSelf()
    {
        if (inited) return;
        // Set before widgets are added, because TryAddWidget calls InitSelf again and would
        // otherwise recurse without end.
        inited = true;
        (allParticleWidgets, orders) = (new ILDictionary<int, Widget>(), []);
        // The orders must be complete before the first TryAddWidget, which copies them into the
        // wrappers. Unlisted objects get 0; for an object listed twice, the last order counts.
        foreach (var layer in layers)
            if (layer.obj != null) orders[layer.obj.Id] = layer.order;
        TryAddWidget(WidgetOf(SceneObject));
        foreach (var widget in GetComponentsInChildren<UIParticleWidget>()) TryAddWidget(widget);
        // Reaches listed objects outside this hierarchy too, and gives those without a particle
        // widget a new one.
        foreach (var layer in layers)
            if (layer.obj != null) TryAddWidget(WidgetOf(layer.obj));
    }

    private static UIParticleWidget WidgetOf(SceneObject carrier) =>
        carrier.GetComponent<UIParticleWidget>() is { } widget && widget != null ? widget : carrier.AddComponent<UIParticleWidget>();

    private void OnCreated()
    {
        if (autoWidget != null) Depth = autoWidget.depth;
    }

    private void OnObjectDestroyed() => Clean();

    private void Clean()
    {
        allParticleWidgets?.Clear();
        orders?.Clear();
        allParticleWidgets = null;
        orders = null;
        // Lets a later call build both maps afresh.
        inited = false;
    }
}
