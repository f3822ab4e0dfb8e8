/*
 * Opens the king's mini story over a battle stage and drives it by sending events and raising its
 * goal. The order of the steps matters, since each continues from the state that the earlier ones
 * left. Close resets the story control and the meta data besides the stage, because both are
 * static and would outlive the scene.
 */
using System.Collections.Generic;
using System.IO;
using Cinderhold.Engine;
using ZMatch3;

namespace Cinderhold.Scenes;

/// <summary>Shows the king's battle, controlled by its tables and its timeline.</summary>
public sealed class KingScene : VisualScene
{
    private const int HollowOak = 4, BoardOrder = 2999;

    private MatchManager _match = null!;

    public override string About => "the king's battle: the dead come nearer with the moves, and fire frees Isa";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("opens", static () => { }, 2.5f),
        new("the dead come nearer", static () => Screen.ParseEvent(SmallPuzzleEvent.StepCount, "12:12"), 6),
        new("some vines are cut", static () => Cut(5)),
        new("more moves are counted up", AddMoves, 0.4f),
        new("the last ones", static () => Cut(4), 0.5f),
        new("the fire strikes", static () => { }, 0.6f),
        new("Isa is free", static () => Screen.OnTargetComplete(), 2),
    ];

    /// <summary>
    /// Searches for the view at each use, so it is valid only once the story has been opened.
    /// </summary>
    private static ZEraseKingBattleView Screen => Engine.Scenes.FindFirst<ZEraseKingBattleView>()!;

    public override void Build()
    {
        BareContent.Find().Use();
        ZEraseConfig.ResetStatic();
        _match = BattleStage.Build();
        MetaManager.StartParseMeta(File.ReadAllBytes(Path.Combine(Speech.Folder, "meta_Main.bytes")));
        SmallPuzzleStoryControl.Instance.OpenPuzzleMiniStory(HollowOak, null, null, BoardOrder);
    }

    public override void Close()
    {
        BattleStage.Close(_match);
        SmallPuzzleStoryControl.ResetStatic();
        MetaManager.ResetStatic();
    }

    /// <summary>
    /// The event carries no number; the five moves are added to the runtime separately.
    /// </summary>
    private static void AddMoves()
    {
        ZEventManager.Send(GameEvents.AddMoveOrTime.Create());
        ZEraseManager.Instance.eraseController!.eraseRuntime.AddMove(5);
    }

    /// <summary>
    /// Raises the goal first and then tells the display, which gets only the target and no amount.
    /// The two calls in the steps add 5 + 4 = 9 vines.
    /// </summary>
    private static void Cut(int vines)
    {
        ZEraseManager.Instance.eraseController!.eraseRuntime.goal.IncreaseTarget(ZLvTarget.CIRRUS, vines);
        ZPredefinedAnim.IncreaseTargetDisplay(ZLvTarget.CIRRUS);
    }
}
