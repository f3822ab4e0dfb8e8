/*
 * Shows each booster, reward and hint on a freshly started board, in ten steps per subject. Look
 * turns one action into such a run: the first step starts the board again, the second triggers the
 * action and the others only let time pass. All runs share the match that Build creates and Close
 * hands back to BattleStage.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using ZMatch3;

namespace Cinderhold.Scenes;

/// <summary>Shows boosters, rewards that appear on the board, and hints.</summary>
public sealed class BoostersScene : VisualScene
{
    /// <summary>The times between two pictures in seconds.</summary>
    private static readonly float[] _looks = [0.15f, 0.2f, 0.2f, 0.2f, 0.25f, 0.3f, 0.5f, 0.7f, 1];

    private MatchManager _match = null!;

    public override string About => "boosters, the box of a winning streak, and hints";

    public override void Build()
    {
        BareContent.Find().Use();
        ZEraseConfig.ResetStatic();
        _match = BattleStage.Build();
        TrialBoard.Start(_match, null, "NORMAL_B");
    }

    /// <summary>
    /// The collected and hint runs ignore the flow they are given and call the controller's
    /// predefinedAnim. The others go through the flow, and bonus puts its message straight into the
    /// timeline.
    /// </summary>
    public override IEnumerable<SceneStep> Steps =>
    [
        .. Look("collected", _ => ZEraseManager.Instance.eraseController!.predefinedAnim.CollectInfoAnim(ZLvTarget.NORMAL_B, TrialBoard.Middle, 3)),
        .. Look("hammer", flow => flow.Spade(TrialBoard.Middle)),
        .. Look("row", flow => flow.LineEraseH(TrialBoard.Middle)),
        .. Look("column", flow => flow.LineEraseV(TrialBoard.Middle)),
        .. Look("shuffle", flow => flow.Shuffle()),
        .. Look("streak", flow =>
            flow.ReplaceBoosterItems([new(1, 2), new(4, 5), new(7, 3)], [ZElementName.LINE_H, ZElementName.BOMB, ZElementName.COLOR_ERASE], true)),
        .. Look("bonus", flow => flow.InsertMsgsToTimeline([ZPatternHelper.BonusTime([TrialBoard.Middle])])),
        .. Look("hint", _ => ZEraseManager.Instance.eraseController!.predefinedAnim.HintMerge(new HintMove
        {
            MoveType = HintMoveType.FiveLStyleErase, From = new(3, 3), To = new(3, 4), Cos = [new(3, 4), new(4, 4), new(5, 4), new(3, 5), new(3, 6)],
        })),
    ];

    public override void Close() => BattleStage.Close(_match);

    /// <summary>
    /// For "hammer" this gives "hammer", which starts the board, then "hammer 1", which strikes,
    /// and "hammer 2" to "hammer 9", which do nothing. The flow is looked up when the step runs and
    /// not when the list is built, so it belongs to the board that is current then.
    /// </summary>
    private IEnumerable<SceneStep> Look(string name, Action<ZEraseFlow> begin) => _looks
        .Select((seconds, number) => new SceneStep($"{name} {number + 1}", number == 0
            ? () => begin(ZEraseManager.Instance.eraseController!.eraseFlow) : static () => { }, seconds))
        .Prepend(new SceneStep(name, () => TrialBoard.Start(_match, null, "NORMAL_B"), 2));
}
