/*
 * Walks through the screens and dialogs around one level, first in English and then in Chinese.
 * Build prepares the player's stock and a local server answer before Play enters the battle. Later
 * steps press the real buttons of whatever is open, so many of them depend on the dialog that an
 * earlier step left behind.
 */
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;
using ZMatch3;

namespace Cinderhold.Scenes;

/// <summary>Shows the screens and dialogs before and after a battle, one after another.</summary>
public sealed class BattlescreensScene : VisualScene
{
    private const int Level = 126;

    private MatchManager _match = null!;

    public override string About => "the screens and dialogs around a battle, in two languages";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("shows its goals", static () => { }, 1.5f),
        new("tells a rule", static () => { }, 2),
        new("is hard", static () => Dress(PuzzleMiniLevelDifficulty.Hard)),
        new("is very hard", static () => Dress(PuzzleMiniLevelDifficulty.SuperHard)),
        new("explains a booster", () => Press("in_one_erase"), 0.5f),
        new("shuffles", () => Press("in_shuffle"), 0.5f),
        new("tells what went wrong", MissWithBooster, 0.6f),
        new("sells a booster", () => Press("in_line_erase_v"), 0.5f),
        new("has sold it", () => Choose("buy"), 0.5f),
        new("pauses", Pause, 0.5f),
        new("is lost", Lose, 0.5f),
        new("goes on", () => Choose("more"), 1.5f),
        new("is won", Win, 1.2f),
        new("gives a reward", static () => Controller.FinishGame(true, false), 0.6f),
        new("speaks Chinese", SpeakChinese, 1.5f),
        new("tells a rule in Chinese", static () => { }, 2),
        new("explains in Chinese", () => Press("in_line_erase_h"), 0.5f),
        new("is lost in Chinese", Lose, 0.5f),
    ];

    private static ZEraseMapController Controller => ZEraseManager.Instance.eraseController!;

    private static ZEraseNormalBattleView Screen => Cinderhold.Engine.Scenes.FindAll<ZEraseNormalBattleView>(includeInactive: true).First();

    public override void Build()
    {
        BareContent.Find().Use();
        ZEraseConfig.ResetStatic();
        _match = BattleStage.Build();
        MetaManager.StartParseMeta(File.ReadAllBytes(Path.Combine(Speech.Folder, "meta_Main.bytes")));
        // The stock leaves out "in_line_erase_v", the booster that a later step presses and then
        // buys, while the boosters listed here have two each.
        PlayerModel.Take(new PlayerState
        {
            Coins = 240,
            Boosters = [.. ((string[])["in_one_erase", "in_line_erase_h", "in_shuffle"]).Select(id => new BoosterStock { Id = id, Count = 2 })],
        });
        // Requests are answered with the current player state; Close removes this handler again.
        ServerLine.StandIn = static _ => PlayerModel.State;
        Play();
    }

    public override void Close()
    {
        BattleStage.Close(_match);
        States.Return();
        ServerLine.StandIn = null;
        PlayerModel.Take(new PlayerState());
        MetaManager.ResetStatic();
    }

    /// <summary>
    /// Over and Next both lead back here, so the same level starts again whether the battle ends or
    /// the player goes on.
    /// </summary>
    private static void Play() => States.Go(new LevelBattle(Level) { Over = static _ => Play(), Next = Play });

    private static void Dress(PuzzleMiniLevelDifficulty difficulty) => Screen.GetComponent<MiniPuzzleBattleUI>()!.RefreshView(difficulty);

    private static void Press(string booster)
    {
        // A panel left open by an earlier booster is closed first; with none open, this does
        // nothing.
        Screen.boosterPanel?.CloseView();
        Screen.GetBoosterBtnById(booster)!.OnButtonClick(Screen.SceneObject);
    }

    private static void MissWithBooster()
    {
        Press("in_one_erase");
        Screen.DoFinishBooster("in_one_erase", false);
    }

    private static void Pause()
    {
        Screen.boosterPanel?.CloseView();
        Screen.ReturnBtnClickEvent(Screen.SceneObject);
    }

    private static void Lose()
    {
        Screen.boosterPanel?.CloseView();
        // The pause step leaves its dialog on top, so it is dismissed before the battle is lost.
        // The Chinese round has no pause and skips this.
        if (ZUIManager.Instance.GetTop() is { dialogName: "PauseDialog" }) Choose("goOn");
        Controller.FinishGame(false, false);
    }

    private static void Win()
    {
        Controller.ShowLevelSuccess(static () => { });
        // Called directly, so the step goes on without waiting for the result animation to end.
        Controller.ResultAnimationEndCallBack(false);
    }

    private static void SpeakChinese()
    {
        // The language changes before "next" is chosen, so the battle which that button starts
        // already uses Chinese texts.
        Speech.Use("Chinese");
        Choose("next");
    }

    private static void Choose(string button)
    {
        // Looks the button up by its property name in the top dialog's skin and calls its click
        // handler. It needs an open dialog with that property and a handler, and throws otherwise.
        var pressed = (SceneObject)ZUIManager.Instance.GetTop()!.GetComponent<ScriptViewSkin>()!.GetSingleProperty(button)!;
        EventListener.Get(pressed).onClick!(pressed);
    }
}
