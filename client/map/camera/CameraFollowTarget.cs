using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Lets the map camera follow an object smoothly.</summary>
public class CameraFollowTarget : Component
{
    private const float StepFactor = 0.1f;

    public bool enable;

    /// <summary>The scale while following; 0 keeps the current scale.</summary>
    public float height;
    public SceneObject? target;

    private void OnFrame()
    {
        if (target == null || !enable) return;
        var place = target.Transform.Position with { Z = 0 };
        if (height > 0) CameraManager.instance.MoveCameraToPositionWithScale(place, height, StepFactor, null);
        else CameraManager.instance.MoveCameraToPosition(place, StepFactor, null);
    }
}
