using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A track whose clips are markers, jumps to markers, or pauses.</summary>
public class TimeMachineTrack : TimelineTrack
{
    public override Playable CreateMixer(PlayableGraph graph, SceneObject owner, int inputCount)
    {
        var playable = Playable.Create(graph, new TimeMachineMixerBehaviour(), out var mixer);
        foreach (var clip in Clips)
        {
            if (clip.Asset is not TimeMachineClip asset) continue;
            if (asset.action == TimeMachineBehaviour.TimeMachineAction.Marker) mixer.markerClips.TryAdd(asset.markerLabel, clip.Start);
            clip.DisplayName = NameOf(asset) ?? clip.DisplayName;
        }
        return playable;
    }

    private static string? NameOf(TimeMachineClip clip) => clip.action switch
    {
        TimeMachineBehaviour.TimeMachineAction.Marker => "● " + clip.markerLabel,
        TimeMachineBehaviour.TimeMachineAction.JumpToTime => "↩ " + clip.timeToJumpTo.ToString(CultureInfo.InvariantCulture),
        TimeMachineBehaviour.TimeMachineAction.JumpToMarker => "↩\uFE0E  " + clip.markerToJumpTo,
        TimeMachineBehaviour.TimeMachineAction.Pause => "||",
        _ => null,
    };
}
