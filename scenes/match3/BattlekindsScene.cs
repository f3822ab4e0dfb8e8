/*
 * Starts a zombie battle and then two boss battles on the same match manager, and drives hits,
 * misses and the end directly instead of playing moves. Play replaces the running battle, while
 * Hit and Miss act on whichever one is current, so the order of the steps matters.
 */
using System.Collections.Generic;
using System.IO;
using Cinderhold.Engine;
using ZMatch3;

namespace Cinderhold.Scenes;

/// <summary>Shows the screens of special kinds of battles.</summary>
public sealed class BattlekindsScene : VisualScene
{
    private const int BellRinger = 3, MotherFrost = 5;

    private MatchManager _match = null!;

    public override string About => "battles against zombies and against a boss";

    /// <summary>
    /// "few moves" adds the difference to 4, which may be negative: with 20 moves left it adds -16.
    /// </summary>
    public override IEnumerable<SceneStep> Steps =>
    [
        new("zombies", static () => { }, 2),
        new("few moves", static () => Controller.eraseRuntime.AddMove(4 - Controller.eraseRuntime.moveLeft)),
        new("boss", () => Play(ZMapLevelType.Boss, 12, BellRinger), 2),
        new("is hit", Hit, 0.15f),
        new("strikes at the hold", Miss, 0.7f),
        new("boss with few hearts", () => Play(ZMapLevelType.Boss, 4, MotherFrost), 2),
        new("loses one", Hit, 0.4f),
        new("strikes back", Miss, 0.7f),
        new("is beaten", static () => ZEventManager.Send(GameEvents.GameMatchFinishTarget.Create()), 3),
    ];

    private static ZEraseMapController Controller => ZEraseManager.Instance.eraseController!;

    public override void Build()
    {
        BareContent.Find().Use();
        ZEraseConfig.ResetStatic();
        _match = BattleStage.Build();
        MetaManager.StartParseMeta(File.ReadAllBytes(Path.Combine(Speech.Folder, "meta_Main.bytes")));
        Play(ZMapLevelType.Zombie, 20);
    }

    public override void Close()
    {
        BattleStage.Close(_match);
        MetaManager.ResetStatic();
    }

    private static void Hit()
    {
        // Raises the first target's count by hand, from 0 to 1 of 12 for the first boss, then has
        // the active boss screens play the matching effect.
        var goal = Controller.eraseRuntime.goal.targets[0];
        goal.current++;
        foreach (var screen in Cinderhold.Engine.Scenes.FindAll<ZEraseBossBattleView>(includeInactive: false)) screen.PlayTargetCollectAnimFx(goal.target);
    }

    private static void Miss()
    {
        for (int i = 0; i < 2; i++) // the first call ends the current move
        {
            Controller.eraseRuntime.DoMove();
            Controller.WaitForInput();
        }
    }

    /// <summary>
    /// Leaves the current battle, turns the shared level into the wanted type with a single target,
    /// and starts it from a timer callback nested in another, so PlayGame doesn't run within this
    /// call. The row is passed as the initial level id.
    /// </summary>
    private void Play(ZMapLevelType type, int goal, int row = 0)
    {
        _match.ExitGame(releaseCache: false);
        var level = BareContent.Find().Level("ashgate-02");
        level.levelProperty.levelType = (int)type;
        level.targets.Clear();
        level.targets.Add(new ZEraseMapData.Target { name = "NORMAL_A", count = goal });
        Timers.Start(() => Timers.Start(() => _match.PlayGame(new PuzzleMiniBattleInitData { MapDataArray = [level], InitialLevelId = row, Seed = 3 })));
    }
}
