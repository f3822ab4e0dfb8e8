/*
 * Plays the opening as a new player, and checks the battle pieces it is made of on their own. The
 * longer tests call the game by name through GameStage, wait for a text or a stored step, and
 * click as the player would. The battle tests place sample teams and advance the world by counted
 * frames. Dispose demands an empty error list, so a test that provokes an error has to take it out
 * itself.
 */
using System;
using System.IO;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Tests.Engine;
using Guide.Battle;
using Xunit;

namespace Cinderhold.Tests.Story;

/// <summary>Tests the opening in the running game.</summary>
public sealed class OpeningTests : IDisposable
{
    private readonly World _world = new();
    private readonly GameStage _game = new(isNewPlayer: true);

    /// <summary>
    /// Disposal runs against the order of the fields. The check comes last, so that errors logged
    /// while the game shuts down count too and a failure leaves nothing running.
    /// </summary>
    public void Dispose()
    {
        _game.Dispose();
        _world.Dispose();
        Assert.Empty(_world.Errors);
    }

    [Fact]
    public void A_soft_restart_resumes_at_the_battle_and_Skip_leads_to_the_guide_which_ends_when_its_target_is_gone()
    {
        GameStage.Call("TutorialUtil", "CheckNewPlayerAndStartTutorial");
        GameStage.Until(static () => StoryHand.IsShown("SpeechBubble(Clone)"), "the watch to speak");
        var speaker = SceneObject.Find("field/watch")!.Transform;
        // Speaker and tail are seen by different cameras, so each is brought to the screen by its
        // own before they are compared.
        var mouth = speaker.Root.GetComponentInChildren<Camera>()!.WorldToScreen(speaker.Position).XY();
        var tail = UIManager.instance!.uiCamera.WorldToScreen(SceneObject.Find("SpeechBubble(Clone)/panel/tail")!.Transform.Position).XY();
        Assert.True(Vector2.Distance(mouth, tail) < 40, $"the bubble points to {tail}, its speaker is at {mouth}");
        ReadUntil("bold");
        StoryHand.Click("bold");
        ReadUntil("prompt");
        StoryHand.Click("prompt/box/fire");
        _world.Step(30);
        GameStage.Until(() => StoredStep() == 2, "the stored step");

        // The game restarts after the OnFrame of its objects. Between two frames, a shot could still hit and not find its effect.
        Timers.Start(MainReloadManager.ReloadGame);
        GameStage.AwaitTitle();
        // The restart is expected to log this error; left in the list, it would fail Dispose.
        _world.Errors.RemoveAll(error => error.Contains("NewReloadGame!"));
        LoadingAnimation.UnLoad();
        GameStage.Call("Opening", "Resume");
        GameStage.Until(static () => StoryHand.IsShown("prompt") && StoryHand.IsShown("GuideBattle_Hero(Clone)"), "the battle");
        Assert.InRange(SceneObject.Find("field/dead")!.Transform.LocalPosition.Y, -8, -7); // in sight, not still on their way
        StoryHand.Click("top/skip");
        ReadUntil("spot");
        Assert.False(StoryHand.IsShown("GateScreen"));
        _world.Step(2); // the arrow has begun to move
        var arrow = SceneObject.Find("spot/arrow")!.Transform;
        float FromButton(Transform part) => Vector3.Distance(part.Position, arrow.Parent!.Position);
        Assert.True(FromButton(arrow.Find("picture")!) > FromButton(arrow), "the arrow lies on the button and points away from it");

        SceneObject.Find("bottom/build")!.Send("OnClick");
        // Under a new name the window can no longer be found, which stands for a target that has
        // vanished.
        SceneObject.Find("BuildWindow(Clone)")!.Name = "gone";
        GameStage.Until(() => StoredStep() == 5, "the step to be given up");
    }

    [Theory]
    [InlineData("Dead")]
    [InlineData("Tank")] // missed only when the gate opens
    public void A_missing_unit_ends_the_steps_at_the_gate(string kind)
    {
        // The template is destroyed before the opening asks for it. The missing unit then logs an
        // error, which is required and removed below.
        ResourceFacade.instance.LoadTemplateWithoutInstantiate(BattleTeam.TemplateFolder + "GuideBattle_" + kind)!.DestroyNow();
        GameStage.Call("TutorialUtil", "CheckNewPlayerAndStartTutorial");
        ReadUntil("spot");
        Assert.NotEqual(0, _world.Errors.RemoveAll(error => error.Contains("GuideBattle_" + kind)));
        Assert.False(StoryHand.IsShown("GateScreen"));
    }

    [Fact]
    public void A_volley_kills_nobody_and_a_group_falls_one_by_one()
    {
        var watch = SampleTeams.Make(4, BattleSideType.Self, "Tank", "Hero", "Soldier", "Tank");
        var dead = SampleTeams.Make(-4, BattleSideType.Enemy, "Dead", "Dead", "Dead");
        Assert.Equal((true, false, new Vector3(1, 4, 0)), (watch.HasHero, dead.HasHero, watch.HeroPos));
        watch.Attack(BattleUnitType.Tank, dead);
        watch.OnUpdate();
        _world.Step(15);
        // Two of the four are tanks, with one shot each.
        Assert.Equal(2, Cinderhold.Engine.Scenes.FindAll<BattleBullet>().Count);

        dead.Dead(BattleUnitType.Soldier);
        _world.Step(12);
        // Twelve frames after the order two have fallen and the first still stands; falling
        // together would give three equal values.
        Assert.Equal([false, true, true], dead.GetComponentsInChildren<BaseBattleUnit>().Select(unit => unit.IsDead));
        _world.Step(140);
        Assert.Empty(dead.GetComponentsInChildren<BaseBattleUnit>());
        Assert.Empty(Cinderhold.Engine.Scenes.FindAll<BattleBullet>());
    }

    [Fact]
    public void A_stone_flies_in_an_arc_and_a_fallen_kite_fades_without_its_rotor()
    {
        var team = SampleTeams.Make(0, BattleSideType.Enemy, "Helicopter");
        var kite = team.GetComponentInChildren<BattleUnit3D>()!;
        SampleTeams.Make(0, BattleSideType.Self, "Missile").GetComponentInChildren<BattleUnit3D>()!.CreateBullet(new(-6, 0, 0), Vector3.Zero);
        var stone = Assert.Single(Cinderhold.Engine.Scenes.FindAll<BattleBullet>()).Transform;
        team.Dead(BattleUnitType.Helicopter);
        _world.Step(100, 0.01f);
        // After 100 frames of 0.01 s the stone is halfway from -6 to 0 and 1.4 above the straight
        // line.
        Assert.InRange(Vector3.Distance(new(-3, 1.4f, 0), stone.Position), 0, 0.1);
        _world.Step(50, 0.01f);
        Assert.False(kite.Transform.Find("Root/body/Bone002/Bone001")!.SceneObject.ActiveSelf);
        _world.Step(25, 0.1f);
        // The variable still holds the component; the comparison is true because the engine counts
        // a destroyed object as null.
        Assert.True(kite == null);
        Assert.Empty(Cinderhold.Engine.Scenes.FindAll<BattleBullet>());
    }

    [Fact]
    public void Units_that_fall_one_after_another_fade_one_after_another()
    {
        var team = SampleTeams.Make(0, BattleSideType.Enemy, "Tank", "Tank");
        var carriages = team.GetComponentsInChildren<NormalRendererColorAdjustor>().ConvertAll(unit => unit.renderer[0]!);
        team.Dead(BattleUnitType.Tank);
        _world.Step(170, 0.01f);
        // The second unit is further gone, so the difference is positive. It would be 0 if both
        // faded together or shared one material.
        Assert.InRange(carriages[0].SharedMaterial!.Color.A - carriages[1].SharedMaterial!.Color.A, 0.1f, 0.4f);
    }

    [Fact]
    public void The_battle_log_stays_in_the_players_folder()
    {
        BattleLogReport.OnBattleStartReadyLogger("../out");
        Assert.Contains("player's folder", Assert.Single(_world.Errors));
        // The refusal was expected, and Dispose would fail if it stayed in the list.
        _world.Errors.Clear();
        BattleLogReport.OnBattleStartReadyLogger(Folders.Persistent);
        BattleLogReport.LoggerCallBack("volley");
        BattleLogReport.ResetStatic();
        Assert.Equal(["volley"], File.ReadAllLines(Path.Combine(Folders.Persistent, "BattleLogic.Log")));
    }

    private static void ReadUntil(string path) => GameStage.Until(() => StoryHand.Reads(path), path);

    /// <summary>
    /// Reads the step from the database and not from the running game, so it shows what has really
    /// been stored. The user id must be set and its player stored, or this throws.
    /// </summary>
    private int StoredStep() =>
        _game.Services.Database.Run(db => Cinderhold.Services.Player.Players.Find(db, long.Parse(ClientConfig.userId!)))!.OpeningStep;
}
