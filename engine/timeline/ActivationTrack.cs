namespace Cinderhold.Engine;

/// <summary>
/// Activates its target during its clips and deactivates it between them. After the timeline's end, the target keeps its last
/// state.
/// </summary>
public sealed class ActivationTrack : TimelineTrack
{
    public override Playable CreateMixer(PlayableGraph graph, SceneObject owner, int inputCount) => Playable.Create(graph, new Mixer());

    public sealed class Mixer : PlayableBehavior
    {
        public override void ProcessFrame(Playable playable, PlayableFrame frame, EngineObject? target)
        {
            bool active = false;
            for (int i = 0; i < playable.InputCount; i++) active |= playable.GetInputWeight(i) > 0;
            var owner = target is Component component ? component.SceneObject : target as SceneObject;
            if (owner != null) owner.SetActive(active);
        }
    }
}
