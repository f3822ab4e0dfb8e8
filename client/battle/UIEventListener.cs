/*
 * Turns the pointer methods that the engine's EventTrigger offers for overriding into callbacks
 * that other code can assign. Get supplies the listener of an object, the caller sets the
 * callbacks it needs, and those left null are skipped.
 */
using Cinderhold.Engine;

namespace Puzzle.Core.View;

/// <summary>Passes the pointer events of a canvas element to callbacks.</summary>
public class UIEventListener : EventTrigger
{
    public delegate void VoidDelegate(SceneObject go);
    public delegate void EventDelegate(SceneObject go, PointerEvent pointer);

    public VoidDelegate? onDown { get; set; }
    public VoidDelegate? onUp { get; set; }
    public VoidDelegate? onEnter { get; set; }
    public VoidDelegate? onExit { get; set; }
    public EventDelegate? onDownEvent { get; set; }
    public EventDelegate? onUpEvent { get; set; }

    /// <summary>Returns the enabled listener of an object and adds it if there is none.</summary>
    public static UIEventListener Get(SceneObject go)
    {
        // An existing listener is reused together with its callbacks, so a plain assignment
        // replaces what an earlier caller had set.
        var listener = go.GetComponent<UIEventListener>() ?? go.AddComponent<UIEventListener>();
        listener.Enabled = true;
        return listener;
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        // Both kinds of callback may be set; the one without pointer data runs first.
        onDown?.Invoke(SceneObject);
        onDownEvent?.Invoke(SceneObject, pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        onUp?.Invoke(SceneObject);
        onUpEvent?.Invoke(SceneObject, pointer);
    }

    public override void OnPointerEnter(PointerEvent pointer) => onEnter?.Invoke(SceneObject);
    public override void OnPointerExit(PointerEvent pointer) => onExit?.Invoke(SceneObject);
}
