using Cinderhold.Engine;

namespace Cinderhold.Touches;

public delegate void TwoPointerEventDelegate(TwoPointerEvent pinch);

/// <summary>A pinch on the map. The record is reused as soon as its handlers return: copy what you keep.</summary>
public class TwoPointerEvent
{
    public int fingerIndex, touchCount;

    /// <summary>By how many pixels the distance between the fingers changed.</summary>
    public float deltaPinch;
    public float deltaTime;
    public bool isOverGui;

    internal void CopyFrom(TouchGesture gesture)
    {
        (fingerIndex, touchCount) = (gesture.FingerIndex, gesture.TouchCount);
        (deltaPinch, deltaTime, isOverGui) = (gesture.DeltaPinch, gesture.DeltaTime, gesture.IsOverGui);
    }
}
