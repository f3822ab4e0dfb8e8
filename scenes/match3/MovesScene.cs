/*
 * Plays the same swap, from TrialBoard.Left to TrialBoard.Middle, on boards with different pieces,
 * so the pieces placed beforehand decide what comes of it. Move builds each run: it starts the
 * board, swaps in the first look and then only lets time pass.
 */
using System.Collections.Generic;
using System.Linq;
using ZMatch3;

namespace Cinderhold.Scenes;

/// <summary>Shows ordinary moves, with a picture every twentieth of a second.</summary>
public sealed class MovesScene : VisualScene
{
    private const float Look = 0.05f;

    private MatchManager _match = null!;

    public override string About => "swaps, matches and merges, slowly";

    public override void Build()
    {
        BareContent.Find().Use();
        ZEraseConfig.ResetStatic();
        _match = BattleStage.Build();
        TrialBoard.Start(_match, null, "NORMAL_B");
    }

    /// <summary>
    /// The number after the name is the count of looks. At 0.05 seconds each, 19 looks cover 0.95
    /// seconds, the 29 of the plane 1.45 and the 9 of the wrong move 0.45.
    /// </summary>
    public override IEnumerable<SceneStep> Steps =>
    [
        .. Move("two", 19, (TrialBoard.Left, "LINE_H"), (TrialBoard.Middle, "BOMB")),
        .. Move("plane", 29, (TrialBoard.Left, "SQUARE_ERASE"), (new(4, 5), "NORMAL_D"), (new(4, 6), "NORMAL_D")),
        .. Move("wrong", 9, (new(4, 4), "NORMAL_B")),
        .. Move("match", 19, (new(3, 4), "NORMAL_E"), (new(4, 5), "NORMAL_E"), (new(4, 6), "NORMAL_E")),
        .. Move("goal", 19, (new(3, 4), "NORMAL_A"), (new(4, 5), "NORMAL_A"), (new(4, 6), "NORMAL_A")),
        .. Move("merge", 19, (new(3, 4), "NORMAL_D"), (new(4, 5), "NORMAL_D"), (new(4, 6), "NORMAL_D"), (new(4, 3), "NORMAL_D")),
    ];

    public override void Close() => BattleStage.Close(_match);

    /// <summary>
    /// The range begins at 1, so the swap belongs to number 1. "wrong" gives ten steps: the start
    /// of the board and "wrong 1" to "wrong 9".
    /// </summary>
    private IEnumerable<SceneStep> Move(string name, int looks, params (ZCoordinate, string)[] pieces) => Enumerable.Range(1, looks)
        .Select(number => new SceneStep($"{name} {number}", number == 1
            ? static () => ZEraseManager.Instance.eraseController!.Swap(TrialBoard.Left, TrialBoard.Middle) : static () => { }, Look))
        .Prepend(new SceneStep(name, () => TrialBoard.Start(_match, pieces), 2));
}
