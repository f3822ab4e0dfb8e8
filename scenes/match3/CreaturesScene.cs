/*
 * Places a few creatures on one board and steps through their idle time, a jump of the penguin and
 * a tap on the dog. Build starts the board once and no step restarts it, so each step continues
 * from what the previous one left.
 */
using System.Collections.Generic;
using ZMatch3;

namespace Cinderhold.Scenes;

/// <summary>Shows the board's creatures among pieces, with their idle animations and their reactions to a tap.</summary>
public sealed class CreaturesScene : VisualScene
{
    /// <summary>
    /// Shared by the placement in Build and by the steps, so that the tap and the jump reach the
    /// right cells.
    /// </summary>
    private static readonly ZCoordinate _dog = new(2, 5), _penguin = new(3, 3);

    private MatchManager _match = null!;

    public override string About => "the dog, the dead, the penguin and the lantern on a board";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("stand", static () => { }, 2), new("idle", static () => { }, 0.4f), new("idle on", static () => { }, 0.7f),
        new("penguin jumps", Jump, 0.4f),
        new("dog is tapped", () => ZEraseManager.Instance.eraseController!.SingleTap(_dog), 0.12f), new("calm", static () => { }, 1),
    ];

    public override void Build()
    {
        BareContent.Find().Use();
        ZEraseConfig.ResetStatic();
        _match = BattleStage.Build();
        TrialBoard.Start(_match, (_dog, "DOG:1"), (new(4, 5), "ZOMBIE:1"), (new(6, 5), "ZOMBIESTRONG:2"), (_penguin, "PENGUIN"), (new(5, 3), "COLLECTION1"));
    }

    public override void Close() => BattleStage.Close(_match);

    /// <summary>
    /// Hands the jump animation directly to the animation player, without making a move. The
    /// penguin must still be in its starting cell.
    /// </summary>
    private static void Jump()
    {
        var battle = ZEraseManager.Instance.eraseController!;
        var pictures = (ZPredefinedAnim)battle.eraseFlow.prefinedAnim;
        var penguin = battle.eraseMap!.GetCell(_penguin.x, _penguin.y)!.Object as ZErasePenguinElement;
        pictures.player.AddAnim(pictures.PenguinJumpAnim(penguin!));
    }
}
