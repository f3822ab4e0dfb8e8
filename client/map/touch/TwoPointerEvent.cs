using Cinderhold.Engine;

namespace Cinderhold.Touches;

public delegate void TwoPointerEventDelegate(TwoPointerEvent pinch);

/// <summary>
/// The data of a pinch on the map. The object is reused after its handlers have returned, so they must copy the data that they need
/// later.
/// </summary>
public class TwoPointerEvent
{
    public int fingerIndex, touchCount;

    /// <summary>The change of the distance between the fingers in pixels.</summary>
    public float deltaPinch;
    public float deltaTime;
    public bool isOverGui;

    internal void CopyFrom(TouchGesture gesture)
    {
        (fingerIndex, touchCount) = (gesture.FingerIndex, gesture.TouchCount);
        deltaPinch = gesture.DeltaPinch;
        deltaTime = gesture.DeltaTime;
        isOverGui = gesture.IsOverGui;
    }
}
