using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Sets or moves the camera of the map.</summary>
public class CameraClip : PlayableAsset
{
    public CameraBehaviour template = new();
    public CameraBehaviour.CameraOperaType cameraOperaType;
    public CameraBehaviour.CameraUpdateWay cameraUpdateWay;

    /// <summary>The start and end positions; z is not used.</summary>
    public Vector3 pos, pos2;

    /// <summary>The scale of the camera at the start and at the end.</summary>
    public float height, height2;
    public float clipDuration;

    public override Playable CreatePlayable(PlayableGraph graph, SceneObject owner)
    {
        var playable = Playable.Create(graph, template, out var behaviour);
        (behaviour.cameraOperaType, behaviour.cameraUpdateWay) = (cameraOperaType, cameraUpdateWay);
        (behaviour.pos, behaviour.pos2) = (pos, pos2);
        (behaviour.height, behaviour.height2) = (height, height2);
        behaviour.duration = clipDuration;
        return playable;
    }
}
