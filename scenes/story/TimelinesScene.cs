using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>The clips and components of story timelines that <c>./scene gate</c> does not use, over the running town.</summary>
public sealed class TimelinesScene : VisualScene
{
    private GameStage _game = null!;
    private SceneObject _stage = null!;

    public override string About => "a camera of its own, a plain bubble, a dialogue with a bubble, jump, pause, loop, a flying effect, archers";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("its own camera, a bubble and a pause", Begin, 2),
        new("a formation shoots", Shoot, 0.6f),
        new("a dialogue with a bubble", () => Director.Resume(), 2),
        new("an effect flies during the loop", () => Messages.PlayEffect("story_flame", Part("carrier").SceneObject), 0.6f),
        new("on past the loop and over a jump", () => Messages.Next(1), 5),
        new("the map is back", () => _stage.Destroy()),
    ];

    private TimelineDirector Director => _stage.GetComponent<TimelineDirector>()!;
    private TimelineRevMsg Messages => _stage.GetComponent<TimelineRevMsg>()!;

    public override void Build() => _game = new GameStage();

    public override void Close() => _game.Dispose();

    private Transform Part(string name) => _stage.Transform.Find(name)!;

    private void Begin() => _stage = ResourceFacade.instance.LoadTemplate("Story/SampleTimeline", false)!;

    private void Shoot()
    {
        var formation = Part("formation");
        formation.GetComponent<GuideBattleFormGenerator>()!.Execute();
        foreach (var (i, figure) in formation.Children.Index())
        {
            figure.LocalPosition = new Vector3(i * 2.4f, 0, 0);
            figure.SceneObject.SetActive(true);
            var archer = figure.GetComponent<RangedBattle2DElementInfo>()!;
            archer.OnEnterAttack(i + 1);
            archer.OnFire();
        }
    }
}
