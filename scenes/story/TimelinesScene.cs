/*
 * Plays two sample timelines in turn within a running game and answers what they wait for. _stage
 * holds the current one: BeginTour loads the first, BeginStage replaces it with the second, and
 * the last step destroys that. Part, Director and Messages look into whichever is current, so a
 * step works only while its own timeline is loaded.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows all kinds of tracks and clips in two timelines: one in the running town, one with a camera of its own.</summary>
public sealed class TimelinesScene : VisualScene
{
    private const int UpAndRight = 3, Up = 4;

    private GameStage _game = null!;
    private SceneObject _stage = null!;

    public override string About => "every kind of track and clip of a story's timeline, a flying effect, and figures that shoot";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("camera, animation, a dialogue in a cycle", BeginTour, 2),
        new("its end jumps to the second cycle", static () => StoryHand.Click("DialogBox(Clone)/touch"), 1.5f),
        new("a bubble and a button, held by a jump", static () => StoryHand.Click("DialogBox(Clone)/touch"), 3),
        new("a choice", () => Press("order/fire", "pressed"), 1.5f),
        new("the tour is over", () => Press("choice/answers/wary", "chosen"), 1.5f),
        new("its own camera, a plain bubble in a loop", BeginStage, 2),
        new("a pause; the figures shoot", Shoot, 1.5f),
        new("a dialogue with a bubble", CeaseFire, 2),
        new("an effect flies", () => Messages.PlayEffect("story_flame", Part("carrier").SceneObject), 0.6f),
        new("over a jump to the lantern's signal", () => Messages.Next(1), 5),
        new("the map is back", () => _stage.Destroy()),
    ];

    /// <summary>
    /// Looked up at each call, since a stored component would still belong to the destroyed stage
    /// after BeginStage.
    /// </summary>
    private TimelineDirector Director => _stage.GetComponent<TimelineDirector>()!;
    private TimelineRevMsg Messages => _stage.GetComponent<TimelineRevMsg>()!;

    public override void Build() => _game = new GameStage();

    public override void Close() => _game.Dispose();

    private Transform Part(string name) => _stage.Transform.Find(name)!;

    private void BeginTour()
    {
        _stage = ResourceFacade.instance.LoadTemplate("Story/SampleTour", false)!;
        _stage.Transform.SetParent(UIManager.instance!.uiLayer.Transform, false);
    }

    private void Press(string button, string marker)
    {
        // Two signals are sent: the click on the button, then a notification with the marker, such
        // as "pressed" for order/fire.
        Part(button).SceneObject.Send("OnClick");
        ApplicationFacade.instance.SendNotification(TimelineNotifications.CycleFrame, marker);
    }

    private void BeginStage()
    {
        // The tour has to go first, because the next line overwrites the only reference to it.
        _stage.Destroy();
        _stage = ResourceFacade.instance.LoadTemplate("Story/SampleTimeline", false)!;
    }

    private void Shoot()
    {
        BattleLogReport.AddListener();
        BattleLogReport.OnBattleStartReadyLogger(Folders.Persistent);
        BattleLogReport.LoggerCallBack("the escort shoots");
        ApplicationFacade.instance.SendNotification(TimelineNotifications.Loop, "none");
        var formation = Part("formation");
        // The generator runs before the loop, so that figures it adds to the formation are
        // included.
        formation.GetComponent<GuideBattleFormGenerator>()!.Execute();
        foreach (var (i, figure) in formation.Children.Index())
        {
            // The figures stand at x = 0, 2.4, 4.8 and so on, and enter their attacks with the
            // numbers 1, 2, 3.
            figure.LocalPosition = new Vector3(i * 2.4f, 0, 0);
            figure.SceneObject.SetActive(true);
            var archer = figure.GetComponent<RangedBattle2DElementInfo>()!;
            archer.OnEnterAttack(i + 1);
            archer.OnFire();
        }

        var escort = Part("escort").GetComponent<BattleFormInfo>()!;
        // The leader must be a RangedBattleElementInfo, or the cast throws; CeaseFire relies on
        // the same.
        var ballista = (RangedBattleElementInfo)escort.leader!;
        ballista.AdjustShadowDirection(UpAndRight);
        ballista.OnEnterAttack(UpAndRight);
        ballista.OnFire();
        // The escort needs at least two elements, and the second must carry a
        // GuideBattleElementInfo.
        var spearman = escort.elements[1]!.GetComponent<GuideBattleElementInfo>()!;
        spearman.Initialize(new Vector3(0, 3, 0), new Vector3(4, 0, 0));
        spearman.Play(MapArmyBodyState.Attack, Up, 0, 0);
        spearman.OnFire();
    }

    private void CeaseFire()
    {
        foreach (var figure in Part("formation").Children) figure.GetComponent<RangedBattle2DElementInfo>()!.OnExitAttack();
        ((RangedBattleElementInfo)Part("escort").GetComponent<BattleFormInfo>()!.leader!).ResetInfo();
        BattleLogReport.RemoveListener();
        // Comes last, so that the timeline goes on only when the figures have left their attack
        // and the listener added in Shoot is gone.
        Director.Resume();
    }
}
