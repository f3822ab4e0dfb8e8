/*
 * Plays one swap in a match-3 battle and lets it run its course. Build puts the content in use,
 * resets the erase settings and starts the level with a fixed seed; steps with empty actions leave
 * the battle to carry on by itself.
 */
using System.Collections.Generic;
using Cinderhold.Engine;
using ZMatch3;

namespace Cinderhold.Scenes;

/// <summary>Shows a battle as the player sees it.</summary>
public sealed class BattleScene : VisualScene
{
    private MatchManager _match = null!;

    public override string About => "a match-3 battle as the player sees it, to be played by mouse";

    public override void Build()
    {
        var content = BareContent.Find().Use();
        ZEraseConfig.ResetStatic();
        _match = BattleStage.Build();
        _match.PlayGame(new PuzzleMiniBattleInitData { MapDataArray = [content.Level("ashgate-01")], InitialLevelId = 101, Seed = 3 });
    }

    public override IEnumerable<SceneStep> Steps =>
    [
        new("appears", static () => { }, 2),
        new("a swap", Move, 0.1f),
        new("clears", static () => { }, 0.3f),
        new("falls", static () => { }, 0.2f),
        new("lands", static () => { }, 0.5f),
        new("rests", static () => { }, 1f),
    ];

    public override void Close() => BattleStage.Close(_match);

    private static void Move()
    {
        var controller = ZEraseManager.Instance.eraseController!;
        // The bot picks a swap from the current board, so no coordinates are fixed here. When it
        // finds none, the step does nothing.
        if (new ZBotAI(controller.eraseFlow).GetMove() is { } move) controller.Swap(move.CoFrom, move.CoTo);
    }
}
