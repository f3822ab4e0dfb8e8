using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Passes what fingers do to a canvas element on to code elsewhere, and if wanted to what lies under it.</summary>
public class EventTriggerListener : EventTrigger
{
    public delegate void PointerCall(SceneObject sender, PointerEvent pointer);

    private const float ClickReach = 5;

    private readonly List<PointerHit> results = [];
    private SceneObject? m_target, m_drag_target;
    private GraphicRaycaster? gr;
    private Vector2 pressdownPos, pressupPos;
    private float dpi;

    /// <summary>Presses and drags also reach what lies under it. Clicks do not.</summary>
    public bool penetrable;

    public PointerCall? onDraging { get; set; }
    public PointerCall? onBeginDrag { get; set; }
    public PointerCall? onEndDrag { get; set; }
    public PointerCall? onUp { get; set; }
    public PointerCall? onDown { get; set; }
    public PointerCall? onClick { get; set; }

    /// <summary>The listener of an object; it is added if there is none.</summary>
    public static EventTriggerListener Get(SceneObject of) => of.GetComponent<EventTriggerListener>() ?? of.AddComponent<EventTriggerListener>();

    /// <summary>Whether an element of this name lies under a pointer.</summary>
    public bool IsPointPressSceneObject(PointerEvent pointer, string name)
    {
        if (gr == null) gr = GetComponentInParent<GraphicRaycaster>();
        if (gr == null) return false;
        var hits = new List<PointerHit>();
        gr.Raycast(pointer, hits);
        return hits.Exists(hit => hit.SceneObject!.Name == name);
    }

    /// <summary>Ends all calls but those of presses and clicks.</summary>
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
        // A finger is as unsteady on a dense screen as on a coarse one.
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
