using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows a speech bubble above an object, once.</summary>
public class BubbleClip : PlayableAsset
{
    public BubbleBehaviour template = new();
    public SceneReference followObj;
    public string dialogContent = "";
    public Vector3 offsetPos;
    public BubbleBehaviour.ExitWay exitWay;

    /// <summary>The event that ends a bubble which is shown longer than its clip.</summary>
    public string eventName = "";

    public override Playable CreatePlayable(PlayableGraph graph, SceneObject owner)
    {
        var playable = Playable.Create(graph, template, out var behaviour);
        behaviour.followObj = followObj.Resolve<SceneObject>(graph.Resolver);
        behaviour.dialogContext = TimelineDialogContext.Of(behaviour.followObj, dialogContent, offsetPos);
        behaviour.exitWay = exitWay;
        behaviour.eventName = eventName;
        return playable;
    }
}
