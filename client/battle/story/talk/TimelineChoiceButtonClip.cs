using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Lets the player choose between two buttons. Each button starts its own tutorial steps.</summary>
public class TimelineChoiceButtonClip : PlayableAsset
{
    public TimelineChoiceButtonBehaviour template = new();
    public SceneReference buttonObjA, buttonObjB, parentPanel;
    public List<string> guideTimelineIdsA = [], guideTimelineIdsB = [];

    public override Playable CreatePlayable(PlayableGraph graph, SceneObject owner)
    {
        var playable = Playable.Create(graph, template, out var behaviour);
        behaviour.buttonObjA = buttonObjA.Resolve<SceneObject>(graph.Resolver);
        behaviour.buttonObjB = buttonObjB.Resolve<SceneObject>(graph.Resolver);
        behaviour.parentPanel = parentPanel.Resolve<Panel>(graph.Resolver);
        behaviour.guideTimelineIdsA = [.. guideTimelineIdsA];
        behaviour.guideTimelineIdsB = [.. guideTimelineIdsB];
        return playable;
    }
}
