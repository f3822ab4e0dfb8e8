/*
 * Copies its settings to the behaviour when the playable is created, so later changes to the
 * clip's fields do not reach an existing playable; TimeMachineMixerBehaviour reads the copies in
 * each frame in which the clip has weight.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A marker, a jump or a pause on a <see cref="TimeMachineTrack"/>.</summary>
public class TimeMachineClip : PlayableAsset
{
    public TimeMachineBehaviour template = new();
    public TimeMachineBehaviour.TimeMachineAction action;
    public TimeMachineBehaviour.Condition condition;
    public string markerToJumpTo = "", markerLabel = "";
    public float timeToJumpTo;

    public override Playable CreatePlayable(PlayableGraph graph, SceneObject owner)
    {
        var playable = Playable.Create(graph, template, out var behaviour);
        behaviour.action = action;
        behaviour.condition = condition;
        behaviour.markerToJumpTo = markerToJumpTo;
        behaviour.markerLabel = markerLabel;
        behaviour.timeToJumpTo = timeToJumpTo;
        return playable;
    }
}
