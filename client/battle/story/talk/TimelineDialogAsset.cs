using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A speech bubble on a simple track. It is shown each time the timeline reaches its clip.</summary>
public class TimelineDialogAsset : PlayableAsset
{
    public SceneReference followObj;
    public string dialogContent = "";
    public Vector3 offsetPos;

    public override Playable CreatePlayable(PlayableGraph graph, SceneObject owner)
    {
        var playable = Playable.Create(graph, new TimelineDialogClipBehaviour(), out var behaviour);
        behaviour.followObj = followObj.Resolve<SceneObject>(graph.Resolver);
        behaviour.dialogContext = TimelineDialogContext.Of(behaviour.followObj, dialogContent, offsetPos);
        return playable;
    }
}
