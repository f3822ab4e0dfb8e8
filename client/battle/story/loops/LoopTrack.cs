using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A track whose clips mark the parts that the timeline can repeat.</summary>
public class LoopTrack : TimelineTrack
{
    public override Playable CreateMixer(PlayableGraph graph, SceneObject owner, int inputCount)
    {
        var playable = Playable.Create(graph, new LoopMixerBehaviour(), out var mixer);
        mixer.clips = Clips.FindAll(clip => clip.Asset != null);
        return playable;
    }
}
