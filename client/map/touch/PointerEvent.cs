using System.Numerics;
using Cinderhold.Engine;

// A namespace of its own, since the engine's canvases have a PointerEvent too.
namespace Cinderhold.Touches;

public delegate void PointerEventDelegate(PointerEvent pointer);

/// <summary>What one finger does on the map. The record is reused as soon as its handlers return: copy what you keep.</summary>
public class PointerEvent
{
    public int fingerIndex, touchCount;
    public SceneObject? pickedObject;

    /// <summary>In pixels from the lower left corner.</summary>
    public Vector2 startPosition, position, deltaPosition;
    public float actionTime, deltaTime;
    public bool isOverGui;

    internal void CopyFrom(TouchGesture gesture)
    {
        (fingerIndex, touchCount, pickedObject) = (gesture.FingerIndex, gesture.TouchCount, gesture.PickedObject);
        (startPosition, position, deltaPosition) = (gesture.StartPosition, gesture.Position, gesture.DeltaPosition);
        (actionTime, deltaTime, isOverGui) = (gesture.ActionTime, gesture.DeltaTime, gesture.IsOverGui);
    }
}
