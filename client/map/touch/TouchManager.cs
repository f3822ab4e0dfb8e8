using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Touches;
using PointerEvent = Cinderhold.Touches.PointerEvent;

namespace Cinderhold;

/// <summary>Converts gestures on the map to events, and passes a tap on a registered object to the handler of that object.</summary>
public class TouchManager
{
    private const float WheelPinch = 30;

    private static TouchManager? _instance;

    private readonly Dictionary<int, PointerEventDelegate> _sceneObjectClickMap = [], _sceneObjectLongPressMap = [];
    private readonly Queue<PointerEvent> _cachePointEventList = new(10);
    private readonly Queue<TwoPointerEvent> _cacheTwoPointEventList = new(10);
    private bool _isInit;

    private TouchManager()
    {
        Gestures.SimpleTap += OnClick;
        Gestures.TouchStart += OnTouchStart;
        Gestures.TouchUp += OnTouchUp;
        Gestures.Cancel += OnTouchCancel;
        Gestures.LongTapStart += OnLongTabStart;
        Gestures.SwipeStart += OnSwipStart;
        Gestures.Swipe += OnSwip;
        Gestures.SwipeEnd += OnSwipEnd;
        Gestures.DragStart += OnDragStart;
        Gestures.Drag += OnDrag;
        Gestures.DragEnd += OnDragEnd;
        Gestures.Pinch += OnPinch;
        Gestures.PinchIn += OnPinchIn;
        Gestures.PinchOut += OnPinchOut;
        Gestures.PinchEnd += OnPinchEnd;
        Gestures.CancelTwoFingers += OnCancel2Fingers;
    }

    public event PointerEventDelegate? onClick, onPress, onUp, onLongPress, onCancel, onDragStart, onDrag, onDragEnd;
    public event TwoPointerEventDelegate? onPinch, onPinchIn, onPinchOut, onPinchEnd, onCancel2Fingers;

    public static TouchManager instance => _instance ??= new TouchManager();

    /// <summary>
    /// Must be called together with <see cref="Gestures.Reset"/>, which removes the subscriptions. The next instance subscribes
    /// again.
    /// </summary>
    public static void ResetStatic() => _instance = null;

    public void Start() => (Gestures.TwistEnabled, _isInit) = (false, true);

    /// <summary>Removes the registered objects and disables gestures until <c>SetTempDisabled(false)</c> is called.</summary>
    public void Clear()
    {
        _sceneObjectClickMap.Clear();
        _sceneObjectLongPressMap.Clear();
        _isInit = false;
        Gestures.IsTempDisabled = true;
        Gestures.ResetTouches();
    }

    public void SetTempDisabled(bool disabled) => Gestures.IsTempDisabled = disabled;
    public void SetEnabled(bool enabled) => Gestures.Enabled = enabled;
    public void SetPinchEnable(bool enabled) => Gestures.PinchEnabled = enabled;

    public void RegisterSceneObjectClick(SceneObject? target, PointerEventDelegate callback)
    {
        if (target != null) _sceneObjectClickMap[target.Id] = callback;
    }

    public void RegisterSceneObjectLongPress(SceneObject? target, PointerEventDelegate callback)
    {
        if (target != null) _sceneObjectLongPressMap[target.Id] = callback;
    }

    public void UnRegisterSceneObjectClick(SceneObject? target)
    {
        if (target is not null) _sceneObjectClickMap.Remove(target.Id);
    }

    public void UnRegisterSceneObjectLongPress(SceneObject? target)
    {
        if (target is not null) _sceneObjectLongPressMap.Remove(target.Id);
    }

    /// <summary>Handles the mouse wheel in editor builds. In the game, <see cref="Gestures"/> converts the wheel to pinches.</summary>
    public void Update()
    {
        if (!MacroDefinition.ENGINE_EDITOR || !_isInit || Input.Wheel == 0) return;
        var gesture = new TouchGesture { DeltaPinch = WheelPinch, DeltaTime = Time.DeltaTime };
        Gestures.Raise(Input.Wheel > 0 ? GestureKind.PinchIn : GestureKind.PinchOut, gesture);
        Gestures.Raise(GestureKind.PinchEnd, gesture);
    }

    /// <summary>Raises the events of a tap at a screen position.</summary>
    public void SimulateClick(Vector2 screenPos)
    {
        if (Gestures.Cameras.Find(static camera => camera != null) is not { } camera) return;
        var gesture = new TouchGesture { FingerIndex = -1, Position = screenPos };
        if (Physics.Raycast(camera.ScreenRay(screenPos), out var hit, layers: Gestures.PickableLayers))
            (gesture.PickedCamera, gesture.PickedObject) = (camera, hit.Collider!.SceneObject);
        Gestures.Raise(GestureKind.SimpleTap, gesture);
    }

    private static PointerEventDelegate? HandlerOf(TouchGesture gesture, Dictionary<int, PointerEventDelegate> handlers) =>
        gesture.PickedObject == null ? null : handlers.GetValueOrDefault(gesture.PickedObject.Id);

    private void OnClick(TouchGesture gesture) => Raise(HandlerOf(gesture, _sceneObjectClickMap) ?? onClick, gesture);
    private void OnLongTabStart(TouchGesture gesture) => Raise(HandlerOf(gesture, _sceneObjectLongPressMap) ?? onLongPress, gesture);
    private void OnTouchStart(TouchGesture gesture) => Raise(onPress, gesture);
    private void OnTouchUp(TouchGesture gesture) => Raise(onUp, gesture);
    private void OnTouchCancel(TouchGesture gesture) => Raise(onCancel, gesture);
    private void OnSwipStart(TouchGesture gesture) => Raise(onDragStart, gesture);
    private void OnSwip(TouchGesture gesture) => Raise(onDrag, gesture);
    private void OnSwipEnd(TouchGesture gesture) => Raise(onDragEnd, gesture);
    private void OnDragStart(TouchGesture gesture) => Raise(onDragStart, gesture);
    private void OnDrag(TouchGesture gesture) => Raise(onDrag, gesture);
    private void OnDragEnd(TouchGesture gesture) => Raise(onDragEnd, gesture);
    private void OnPinch(TouchGesture gesture) => Raise(onPinch, gesture);
    private void OnPinchIn(TouchGesture gesture) => Raise(onPinchIn, gesture);
    private void OnPinchOut(TouchGesture gesture) => Raise(onPinchOut, gesture);
    private void OnPinchEnd(TouchGesture gesture) => Raise(onPinchEnd, gesture);
    private void OnCancel2Fingers(TouchGesture gesture) => Raise(onCancel2Fingers, gesture);

    // A drag raises an event in every frame, so the event objects are reused.
    private void Raise(PointerEventDelegate? handlers, TouchGesture gesture)
    {
        var record = _cachePointEventList.TryDequeue(out var spare) ? spare : new PointerEvent();
        record.CopyFrom(gesture);
        handlers?.Invoke(record);
        _cachePointEventList.Enqueue(record);
    }

    private void Raise(TwoPointerEventDelegate? handlers, TouchGesture gesture)
    {
        var record = _cacheTwoPointEventList.TryDequeue(out var spare) ? spare : new TwoPointerEvent();
        record.CopyFrom(gesture);
        handlers?.Invoke(record);
        _cacheTwoPointEventList.Enqueue(record);
    }
}
