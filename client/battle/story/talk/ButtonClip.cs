using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Notifies the scripts when a button is clicked, and then hides the button.</summary>
public class ButtonClip : PlayableAsset
{
    public ButtonBehaviour template = new();
    public SceneReference buttonObj;

    public override Playable CreatePlayable(PlayableGraph graph, SceneObject owner)
    {
        var playable = Playable.Create(graph, template, out var behaviour);
        behaviour.buttonObj = buttonObj.Resolve<SceneObject>(graph.Resolver);
        return playable;
    }
}
