/*
 * Poses the target once per frame by asking one ClipPose for each input's clip, time and weight
 * and then applying the sum of these requests.
 */
namespace Cinderhold.Engine;

/// <summary>Animates its target by clips, which are blended where they overlap.</summary>
public sealed class AnimationTrack : TimelineTrack
{
    public override Playable CreateMixer(PlayableGraph graph, SceneObject owner, int inputCount) => Playable.Create(graph, new Mixer());

    public sealed class Mixer : PlayableBehavior
    {
        private ClipPose? _pose;

        public override void ProcessFrame(Playable playable, PlayableFrame frame, EngineObject? target)
        {
            var owner = target is Component component ? component.SceneObject : target as SceneObject;
            if (owner == null) return;
            _pose ??= new ClipPose(owner);
            // Inputs outside their clip are asked too, with weight 0 and the time they last had.
            for (int i = 0; i < playable.InputCount; i++)
                if (playable.GetInput(i) is { Behavior: AnimationPlayable.Behavior { Clip: { } clip } } input)
                    _pose.Ask(clip, clip.PlaceAt(input.Time, clip.Wrap), input.Weight);
            // Comes after the loop, so that overlapping clips act together.
            _pose.Apply();
        }
    }
}
