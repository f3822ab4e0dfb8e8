using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Starts a dialogue of the story table when the timeline reaches it.</summary>
public class DialogClip : PlayableAsset
{
    public DialogBehaviour template = new();
    public int talkGroup;
    public DialogBehaviour.EndType endType;

    /// <summary>The marker of the cycle table that follows the dialogue.</summary>
    public string eventParam = "";
    public bool jumpTime = true;

    /// <summary>Seconds for each line, unless the dialogue pauses the timeline.</summary>
    public float stepDuringTime;
    public bool pauseTimeline;

    /// <summary>A speech bubble is shown beside the dialogue.</summary>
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
