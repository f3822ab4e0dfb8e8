using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Passes the interface messages of its object on to events, with the object as the first argument.</summary>
public sealed class EventListener : Component
{
    public delegate void VoidCall(SceneObject sender);
    public delegate void BoolCall(SceneObject sender, bool state);
    public delegate void FloatCall(SceneObject sender, float delta);
    public delegate void VectorCall(SceneObject sender, Vector2 delta);
    public delegate void ObjectCall(SceneObject sender, SceneObject? other);
    public delegate void KeyCall(SceneObject sender, Key key);

    /// <summary>Any data of the code that listens.</summary>
    public object? parameter { get; set; }

    public VoidCall? onClick { get; set; }
    public BoolCall? onPress { get; set; }
    public BoolCall? onSelect { get; set; }
    public FloatCall? onScroll { get; set; }
    public VoidCall? onDragStart { get; set; }
    public VectorCall? onDrag { get; set; }
    public VoidCall? onDragEnd { get; set; }
    public ObjectCall? DraggedOver { get; set; }
    public ObjectCall? DraggedOut { get; set; }
    public ObjectCall? Dropped { get; set; }
    public KeyCall? KeyPressed { get; set; }

    /// <summary>Returns the listener of an object, which is added if necessary.</summary>
    public static EventListener Get(SceneObject of) => of.GetComponent<EventListener>() ?? of.AddComponent<EventListener>();

    private void OnClick() => onClick?.Invoke(SceneObject);
    private void OnPress(bool pressed) => onPress?.Invoke(SceneObject, pressed);
    private void OnSelect(bool selected) => onSelect?.Invoke(SceneObject, selected);
    private void OnScroll(float delta) => onScroll?.Invoke(SceneObject, delta);
    private void OnDragStart() => onDragStart?.Invoke(SceneObject);
    private void OnDrag(Vector2 delta) => onDrag?.Invoke(SceneObject, delta);
    private void OnDragEnd() => onDragEnd?.Invoke(SceneObject);
    private void OnDragOver(SceneObject other) => DraggedOver?.Invoke(SceneObject, other);
    private void OnDragOut(SceneObject other) => DraggedOut?.Invoke(SceneObject, other);
    private void OnDrop(SceneObject other) => Dropped?.Invoke(SceneObject, other);
    private void OnKey(Key key) => KeyPressed?.Invoke(SceneObject, key);
}
