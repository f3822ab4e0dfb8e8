using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Follows the fingers and the mouse over all canvases and calls the handlers of the elements under them.</summary>
public static class PointerEvents
{
    private static readonly List<GraphicRaycaster> _raycasters = [];
    private static readonly List<PointerEvent> _pointers = [];
    private static readonly List<PointerHit> _hits = [];

    static PointerEvents() => GameLoop.InputRead += ReadInput;

    /// <summary>The distance in pixels after which a press becomes a drag.</summary>
    public static int DragThreshold { get; set; } = 10;

    /// <summary>Whether a finger is over any canvas element.</summary>
    public static bool IsOverElement(int finger = 0) => _pointers.Exists(pointer => pointer.Finger == finger && pointer.Hit.SceneObject != null);

    /// <summary>Whether a finger is over an object or one of its descendants.</summary>
    public static bool IsOver(SceneObject target) => _pointers.Exists(pointer => IsAround(target.Transform, pointer.Hit.SceneObject));

    /// <summary>Finds all elements under a point, on all canvases, the topmost first.</summary>
    public static void RaycastAll(PointerEvent pointer, List<PointerHit> hits)
    {
        hits.Clear();
        foreach (var raycaster in _raycasters) raycaster.Raycast(pointer, hits);
    }

    /// <summary>
    /// Calls all handlers of one kind on an object, for example <c>Send&lt;IPointerUpHandler&gt;(target, e, (h, e) =>
    /// h.OnPointerUp(e))</c>. False when the object has none.
    /// </summary>
    public static bool Send<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> call) where T : class
    {
        if (target == null || !target.ActiveInHierarchy) return false;
        var handlers = target.GetComponents<T>();
        handlers.RemoveAll(static handler => handler is Component { IsRunning: false });
        foreach (var handler in handlers)
        {
            try
            {
                call(handler, pointer);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, target);
            }
        }
        return handlers.Count > 0;
    }

    /// <summary>
    /// Like <see cref="Send"/>, for the nearest object with such a handler, from the given one upwards. Returns that object.
    /// </summary>
    public static SceneObject? SendUp<T>(SceneObject? from, PointerEvent pointer, Action<T, PointerEvent> call) where T : class
    {
        var handler = HandlerOf<T>(from);
        if (handler != null) Send(handler, pointer, call);
        return handler;
    }

    /// <summary>Finds the nearest object with a handler of this kind, from the given one upwards.</summary>
    public static SceneObject? HandlerOf<T>(SceneObject? from) where T : class
    {
        for (var at = from == null ? null : from.Transform; at != null; at = at.Parent)
            foreach (var component in at.SceneObject.Components)
                if (component is T && component.IsRunning) return at.SceneObject;
        return null;
    }

    internal static void Add(GraphicRaycaster raycaster) => _raycasters.Add(raycaster);

    internal static void Remove(GraphicRaycaster raycaster)
    {
        _raycasters.Remove(raycaster);
        if (_raycasters.Count == 0) _pointers.Clear();
    }

    private static void ReadInput()
    {
        if (_raycasters.Count == 0) return;
        foreach (var touch in Input.Touches.ToArray()) Follow(touch);
        if (Input.TouchCount == 0) Move(PointerOf(0), Input.PointerPosition);
    }

    private static void Follow(Touch touch)
    {
        var pointer = PointerOf(touch.Id);
        Move(pointer, touch.Position);
        if (touch.Phase == TouchPhase.Began) Press(pointer);
        else Drag(pointer);
        if (!touch.IsOver) return;
        Release(pointer);
        if (touch.Id == 0) return; // the mouse stays after its button was released
        Hover(pointer, default);
        _pointers.Remove(pointer);
    }

    private static PointerEvent PointerOf(int finger)
    {
        if (_pointers.Find(pointer => pointer.Finger == finger) is { } known) return known;
        var added = new PointerEvent { Finger = finger, Position = Input.PointerPosition };
        _pointers.Add(added);
        return added;
    }

    private static void Move(PointerEvent pointer, Vector2 position)
    {
        pointer.Delta = position - pointer.Position;
        pointer.Position = position;
        RaycastAll(pointer, _hits);
        Hover(pointer, _hits.Count > 0 ? _hits[0] : default);
    }

    /// <summary>Tells the objects that the pointer has left, then those that it has entered, together with all their parents.</summary>
    private static void Hover(PointerEvent pointer, PointerHit hit)
    {
        var before = pointer.Hit.SceneObject;
        pointer.Hit = hit;
        if (ReferenceEquals(before, hit.SceneObject)) return;
        for (var at = before == null ? null : before.Transform; at != null; at = at.Parent)
            if (!IsAround(at, hit.SceneObject)) Send<IPointerExitHandler>(at.SceneObject, pointer, static (handler, told) => handler.OnPointerExit(told));
        for (var at = hit.SceneObject == null ? null : hit.SceneObject.Transform; at != null; at = at.Parent)
            if (!IsAround(at, before)) Send<IPointerEnterHandler>(at.SceneObject, pointer, static (handler, told) => handler.OnPointerEnter(told));
    }

    private static bool IsAround(Transform outer, SceneObject? inner) => inner != null && inner.Transform.IsChildOf(outer);

    private static void Press(PointerEvent pointer)
    {
        pointer.PressPosition = pointer.Position;
        pointer.Delta = Vector2.Zero;
        pointer.Dragging = false;
        var hit = pointer.Hit.SceneObject;
        pointer.Dragged = HandlerOf<IDragHandler>(hit);
        pointer.Pressed = SendUp<IPointerDownHandler>(hit, pointer, static (handler, told) => handler.OnPointerDown(told))
            ?? HandlerOf<IPointerClickHandler>(hit);
    }

    private static void Drag(PointerEvent pointer)
    {
        if (pointer.Dragged == null) return;
        if (!pointer.Dragging)
        {
            if (Vector2.Distance(pointer.Position, pointer.PressPosition) < DragThreshold) return;
            pointer.Dragging = true;
            Send<IBeginDragHandler>(pointer.Dragged, pointer, static (handler, told) => handler.OnBeginDrag(told));
            // A drag ends the press on any other object.
            if (!ReferenceEquals(pointer.Pressed, pointer.Dragged)) LetGo(pointer);
        }
        if (pointer.Delta != Vector2.Zero) Send<IDragHandler>(pointer.Dragged, pointer, static (handler, told) => handler.OnDrag(told));
    }

    private static void Release(PointerEvent pointer)
    {
        var pressed = pointer.Pressed;
        LetGo(pointer);
        if (pressed != null && !pointer.Dragging && ReferenceEquals(pressed, HandlerOf<IPointerClickHandler>(pointer.Hit.SceneObject)))
            Send<IPointerClickHandler>(pressed, pointer, static (handler, told) => handler.OnPointerClick(told));
        if (pointer.Dragging) Send<IEndDragHandler>(pointer.Dragged, pointer, static (handler, told) => handler.OnEndDrag(told));
        (pointer.Dragging, pointer.Dragged) = (false, null);
    }

    private static void LetGo(PointerEvent pointer)
    {
        var pressed = pointer.Pressed;
        pointer.Pressed = null;
        Send<IPointerUpHandler>(pressed, pointer, static (handler, told) => handler.OnPointerUp(told));
    }
}
