using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Passes the pointer events of a canvas element to callbacks, and optionally to the element below it.</summary>
public class EventTriggerListener : EventTrigger
{
    public delegate void PointerCall(SceneObject sender, PointerEvent pointer);

    private const float ClickReach = 5;

    private readonly List<PointerHit> results = [];
    private SceneObject? m_target, m_drag_target;
    private GraphicRaycaster? gr;
    private Vector2 pressdownPos, pressupPos;
    private float dpi;

    /// <summary>Whether presses and drags are also passed to the element below this one. Clicks are not.</summary>
    public bool penetrable;

    public PointerCall? onDraging { get; set; }
    public PointerCall? onBeginDrag { get; set; }
    public PointerCall? onEndDrag { get; set; }
    public PointerCall? onUp { get; set; }
    public PointerCall? onDown { get; set; }
    public PointerCall? onClick { get; set; }

    /// <summary>Returns the listener of an object and adds it if there is none.</summary>
    public static EventTriggerListener Get(SceneObject of) => of.GetComponent<EventTriggerListener>() ?? of.AddComponent<EventTriggerListener>();

    /// <summary>Whether a canvas element of this name is under the pointer.</summary>
    public bool IsPointPressSceneObject(PointerEvent pointer, string name)
    {
        if (gr == null) gr = GetComponentInParent<GraphicRaycaster>();
        if (gr == null) return false;
        var hits = new List<PointerHit>();
        gr.Raycast(pointer, hits);
        return hits.Exists(hit => hit.SceneObject!.Name == name);
    }

    /// <summary>Removes all callbacks except those for presses and clicks.</summary>
    public void UnregisterAllEvents() => onDraging = onBeginDrag = onEndDrag = onUp = null;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        pressdownPos = pointer.Position;
        onDown?.Invoke(SceneObject, pointer);
        if (penetrable) m_target = PressThrough.Send<IPointerDownHandler>(SceneObject, pointer, results, static (handler, told) => handler.OnPointerDown(told));
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        pressupPos = pointer.Position;
        onUp?.Invoke(SceneObject, pointer);
        if (penetrable) PressThrough.Release(ref m_target, pointer);
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        // The tolerance is scaled by the screen's resolution, so that it is the same distance on every screen.
        if (Vector2.Distance(pressdownPos, pressupPos) < dpi * ClickReach) onClick?.Invoke(SceneObject, pointer);
    }

    public override void OnBeginDrag(PointerEvent pointer)
    {
        base.OnBeginDrag(pointer);
        onBeginDrag?.Invoke(SceneObject, pointer);
        if (penetrable)
            m_drag_target = PressThrough.Send<IBeginDragHandler>(SceneObject, pointer, results, static (handler, told) => handler.OnBeginDrag(told));
    }

    public override void OnDrag(PointerEvent pointer)
    {
        base.OnDrag(pointer);
        onDraging?.Invoke(SceneObject, pointer);
        if (penetrable && m_drag_target != null) PointerEvents.Send<IDragHandler>(m_drag_target, pointer, static (handler, told) => handler.OnDrag(told));
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        base.OnEndDrag(pointer);
        onEndDrag?.Invoke(SceneObject, pointer);
        if (!penetrable || m_drag_target == null) return;
        var target = m_drag_target;
        m_drag_target = null;
        PointerEvents.Send<IEndDragHandler>(target, pointer, static (handler, told) => handler.OnEndDrag(told));
    }

    private void OnFirstFrame() => dpi = Screen.Dpi / 96;
}
