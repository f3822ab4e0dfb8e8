using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Starts a dialogue of the story table when the timeline reaches it.</summary>
public class DialogClip : PlayableAsset
{
    public DialogBehaviour template = new();
    public int talkGroup;
    public DialogBehaviour.EndType endType;

    /// <summary>The marker in the cycle table with which the timeline continues after the dialogue.</summary>
    public string eventParam = "";
    public bool jumpTime = true;

    /// <summary>The time in seconds for each line, unless the dialogue pauses the timeline.</summary>
    public float stepDuringTime;
    public bool pauseTimeline;

    /// <summary>Whether a speech bubble is also shown.</summary>
    public bool onBubble;
    public SceneReference followObj;
    public string dialogContent = "";
    public Vector3 offsetPos;

    public override Playable CreatePlayable(PlayableGraph graph, SceneObject owner)
    {
        var playable = Playable.Create(graph, template, out var behaviour);
        behaviour.talkGroup = talkGroup;
        behaviour.endType = endType;
        behaviour.eventParam = eventParam;
        behaviour.jumpTime = jumpTime;
        behaviour.stepDuringTime = stepDuringTime;
        behaviour.onBubble = onBubble;
        behaviour.pauseTimeline = pauseTimeline;
        if (!onBubble) return playable;
        behaviour.followObj = followObj.Resolve<SceneObject>(graph.Resolver);
        behaviour.dialogContext = TimelineDialogContext.Of(behaviour.followObj, dialogContent, offsetPos);
        return playable;
    }
}
