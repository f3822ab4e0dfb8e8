/*
 * Adds up frame time, turns it into a factor t and uses it to interpolate the camera's position,
 * scale or both. In Start mode, updateState is set on the first processed frame, so later frames
 * return early.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Runs a <see cref="CameraClip"/>.</summary>
public class CameraBehaviour : PlayableBehavior
{
    public enum CameraOperaType { Position = 0, Height = 1, PosAndHeight = 2, FollowSceneObject = 3 }

    /// <summary>Start: sets the first values once. Duration: moves the camera to the second values.</summary>
    public enum CameraUpdateWay { Start = 0, Duration = 1 }

    public CameraOperaType cameraOperaType;
    public CameraUpdateWay cameraUpdateWay;
    public Vector3 pos, pos2;
    public float height, height2, duration;

    private float timer;
    private bool updateState;

    public override void ProcessFrame(Playable playable, PlayableFrame frame, EngineObject? target)
    {
        if (updateState || CameraManager.instance.CameraContext is not { } camera) return;
        timer += frame.DeltaTime;
        updateState = cameraUpdateWay == CameraUpdateWay.Start;
        // Start gives 0, the first values. In Duration mode, a timer of 0.5 with a duration of 2
        // gives 0.25, and a duration of 0 gives 1, the second values, without dividing by zero.
        float t = updateState ? 0 : duration > 0 ? Math.Clamp(timer / duration, 0, 1) : 1;
        if (cameraOperaType is CameraOperaType.Position or CameraOperaType.PosAndHeight)
            camera.position = Vector3.Lerp(pos, pos2, t) with { Z = 0 };
        if (cameraOperaType is CameraOperaType.Height or CameraOperaType.PosAndHeight)
            CameraManager.instance.ChangeCameraScale(float.Lerp(height, height2, t));
    }
}
