/*
 * Connects the skin of a row to the list that owns it. Replace binds the skin's callbacks to
 * private handlers; each handler offers the event to the host through Raise and then calls the
 * matching Do method, which subclasses override to react themselves. The center and size are
 * computed on demand from the scene object, so that must be set before they are read.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The common row: a view of a template with a skin and a collider, which reports touches to its list.</summary>
public class BaseScriptItemRendererView : BaseScriptView, IItemRenderer
{
    private Widget? _widget;
    private bool _initWidget, _isSizeDirty = true;
    private Vector2 _size;

    public virtual SceneObject? viewObject => _sceneObject;
    public virtual object? data { get; set; }
    public virtual int index { get; set; }
    public virtual bool selected { get; set; }
    public virtual IItemRendererHost? host { get; set; }

    public virtual Vector3 center
    {
        get
        {
            // The lookup runs once and its result is kept even when it is null, after which the
            // transform's position serves as the center.
            if (!_initWidget) (_widget, _initWidget) = (_sceneObject!.GetComponent<Widget>(), true);
            return _widget != null ? _widget.MiddleInWorld : _sceneObject!.Transform.Position;
        }
    }

    public virtual Vector2 size
    {
        get
        {
            // The flag starts as true, so the first read measures; later reads return the stored
            // value until MarkSizeDirty is called.
            if (!_isSizeDirty) return _size;
            var place = _sceneObject!.Transform;
            _isSizeDirty = false;
            // Bounds of 200 by 50 at a local scale of 0.5 give a size of 100 by 25.
            return _size = (WidgetMath.CalculateRelativeWidgetBounds(place).Size * place.LocalScale).XY();
        }
    }

    public override void Replace(SceneObject viewObj)
    {
        SetObjectAndViewSkin(viewObj);
        if (_viewSkin == null) return;
        // Assigning instead of adding means that binding the same skin again does not make a
        // handler run twice.
        _viewSkin.onClick = OnClick;
        _viewSkin.onPress = OnPress;
        _viewSkin.onScroll = OnScroll;
        _viewSkin.onDragStart = OnDragStart;
        _viewSkin.onDrag = OnDrag;
        _viewSkin.onDragEnd = OnDragEnd;
    }

    public void MarkSizeDirty() => _isSizeDirty = true;

    public virtual void Refresh() { }
    public virtual void OnUpdate() { }
    public virtual void DoPress(bool pressed) { }
    public virtual void DoDragStart(SceneObject? dragged) { }
    public virtual void DoDrag(Vector2 delta) { }
    public virtual void DoDragEnd(SceneObject? dragged) { }
    public virtual void DoScroll(float delta) { }
    public virtual void DoClick() { }

    private void Raise(string eventName, object? param)
    {
        // Without a host, or while the row is inactive, the event is dropped silently, but callers
        // still run their Do method.
        if (host is { } list && _sceneObject != null && _sceneObject.ActiveInHierarchy) list.OnItemEventRaised(this, eventName, param);
    }

    private void OnClick(SceneObject sender)
    {
        // Being disabled suppresses only the report to the list, not DoClick.
        if (_viewSkin != null && enabled) Raise(ItemRendererEventNames.CLICK, null);
        // The screen may have disposed of the list while handling this click.
        if (_sceneObject != null) DoClick();
    }

    private void OnPress(SceneObject sender, bool pressed)
    {
        Raise(ItemRendererEventNames.PRESS, pressed);
        DoPress(pressed);
    }

    private void OnScroll(SceneObject sender, float delta)
    {
        Raise(ItemRendererEventNames.SCROLL, delta);
        DoScroll(delta);
    }

    private void OnDragStart(SceneObject sender)
    {
        Raise(ItemRendererEventNames.DRAGSTART, _sceneObject);
        DoDragStart(_sceneObject);
    }

    private void OnDrag(SceneObject sender, Vector2 delta)
    {
        Raise(ItemRendererEventNames.DRAG, delta);
        DoDrag(delta);
    }

    private void OnDragEnd(SceneObject sender)
    {
        Raise(ItemRendererEventNames.DRAGEND, _sceneObject);
        // The field is read again after the report, so this receives null if handling the report
        // cleared it.
        DoDragEnd(_sceneObject);
    }
}
