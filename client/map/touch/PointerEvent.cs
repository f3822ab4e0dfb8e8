using System.Numerics;
using Cinderhold.Engine;

// This class has its own namespace, since the canvas system of the engine also has a class PointerEvent.
namespace Cinderhold.Touches;

public delegate void PointerEventDelegate(PointerEvent pointer);

/// <summary>
/// The data of a gesture with one finger on the map. The object is reused after its handlers have returned, so they must copy the
/// data that they need later.
/// </summary>
public class PointerEvent
{
    public int fingerIndex, touchCount;
    public SceneObject? pickedObject;

    /// <summary>In pixels, relative to the lower left corner.</summary>
    public Vector2 startPosition, position, deltaPosition;
    public float actionTime, deltaTime;
    public bool isOverGui;

    internal void CopyFrom(TouchGesture gesture)
    {
        fingerIndex = gesture.FingerIndex;
        touchCount = gesture.TouchCount;
        pickedObject = gesture.PickedObject;
        startPosition = gesture.StartPosition;
        position = gesture.Position;
        deltaPosition = gesture.DeltaPosition;
        actionTime = gesture.ActionTime;
        deltaTime = gesture.DeltaTime;
        isOverGui = gesture.IsOverGui;
    }
}
