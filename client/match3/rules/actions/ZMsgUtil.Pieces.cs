/*
 * Plain pieces are erased with a score, or joined into a special piece when their match calls for
 * one. In a joining match each piece gets the message: the one at the center creates the special
 * piece, and the others move toward it. Other handlers change a piece in place with Modify, for
 * the bonus or for a color eraser, so no cell becomes empty. The small helpers at the end supply
 * the timing configuration, the ground lookup and the number parsing that handlers throughout this
 * class use.
 */
using System;
using System.Globalization;

namespace Cinderhold;

// The actions of plain pieces, and those that create special pieces.
public static partial class ZMsgUtil
{
    private static void Empty(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) { }

    private static void Ignore(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) { }

    private static void Normal(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // True only for a plain piece whose target belongs to the level and is not yet reached.
        // The order of the tests matters, since isReached has a value only after HasTarget was
        // called.
        bool collect = ZEraseDefine.IsNormalElement(e.name)
            && flow.runtime.goal.HasTarget(ZTargetHelper.GetTarget(e.name), out bool isReached) && !isReached;
        resp.Erase(e)
            .Animate(flow.prefinedAnim.NormalErase(e, 0, msg.PatternName != PatternName.NONE, flow.comboEraseRound, collect))
            .AddScore("normal")
            .BlockCell(e.coordinate, (int)Config.Normal_Element_Erase_Seg);
    }

    /// <summary>Clears the row or column of the bomb if it is in the middle of a match of more than three pieces.</summary>
    private static void MatchBomb(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        resp.Erase(e).Animate(flow.prefinedAnim.NormalErase(e, 0, false, 1, false));
        // Hits outside a match and matches of three only remove the bomb itself.
        if (msg.PatternName is PatternName.NONE or PatternName.THREE) return;
        // The two directions are tested separately, so a bomb in the middle of both lines of a
        // match clears its row and its column. The center is left out because the bomb has already
        // been erased above.
        if (ZMapPickUtil.IsMatchBombCenter(msg, e, horizontal: true)) SweepRow(e, flow, resp, msg.HasJam, ignoreCenter: true);
        if (ZMapPickUtil.IsMatchBombCenter(msg, e, horizontal: false)) SweepColumn(e, flow, resp, msg.HasJam, ignoreCenter: true);
    }

    private static void GenBomb(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        GenByPattern(e, msg, flow, ZElementName.BOMB, resp, true);

    private static void GenLineH(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        GenByPattern(e, msg, flow, ZElementName.LINE_H, resp, true);

    private static void GenLineV(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        GenByPattern(e, msg, flow, ZElementName.LINE_V, resp, true);

    private static void GenColorErase(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        GenByPattern(e, msg, flow, ZElementName.COLOR_ERASE, resp, true);

    private static void GenSquareErase(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        GenByPattern(e, msg, flow, ZElementName.SQUARE_ERASE, resp, true);

    /// <summary>Joins the matched pieces into a special piece at the center of the match.</summary>
    private static void GenByPattern(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZElementName name, ZEraseMsgResponse resp, bool genScore)
    {
        // Leaves before the piece is erased, so at the limit of the bonus the matched pieces stay
        // on the board.
        if (flow.IsBonusTimeReachMax()) return;

        resp.Erase(e);
        // A piece away from the center only plays its move to it and leaves the creation and the
        // score to the center piece. Its cell is blocked for the same time as the center.
        if (msg.Center != e.coordinate)
        {
            resp.Animate(flow.prefinedAnim.CombieToSpecial(e, msg, 0))
                .BlockCell(e.coordinate, (int)Config.Combie_Special_Block_Seg);
            return;
        }

        // The values are copied, since the message may be reused before the special piece is created.
        uint first = msg.IgnoreBegin, last = msg.IgnoreEnd;
        resp.Animate(flow.prefinedAnim.CombieErase(e, msg.GroupID))
            .Gen(e.coordinate, name, 0, null, flow.prefinedAnim.CombieTurn, special =>
            {
                // Marks the groups of the creating match as handled, both ends included, so that
                // those messages do not set off the new piece. With first 5 and last 7 it ignores
                // groups 5, 6 and 7.
                for (uint group = first; group <= last; group++) special.HandleMsg(group);
            })
            .GenSpecial()
            .BlockCell(e.coordinate, (int)Config.Combie_Special_Block_Seg);
        if (genScore) GenScore(name, resp);
    }

    /// <summary>
    /// Both line directions share one score. A new kind of special piece needs an entry here, since
    /// any other name throws when it is created with a score.
    /// </summary>
    private static void GenScore(ZElementName name, ZEraseMsgResponse resp) => resp.AddScore(name switch
    {
        ZElementName.LINE_H or ZElementName.LINE_V => "genStripe",
        ZElementName.BOMB => "genBomb",
        ZElementName.COLOR_ERASE => "genMagic",
        ZElementName.SQUARE_ERASE => "genSquare",
        _ => throw new ArgumentException(name.ToString()),
    });

    /// <summary>
    /// Changes the piece in place, so there is no erase, no joining animation and no center to
    /// check.
    /// </summary>
    private static void GenBombWithoutScore(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        resp.Modify(e, ZElementName.BOMB, 0, flow.prefinedAnim.ModifyBooster);

    /// <summary>Turns a piece into a random special piece, for a remaining move in the bonus.</summary>
    private static void TurnSpecial(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // The row with ID 1 must exist in the table, otherwise reading the weights fails.
        var config = ZTableManager.Instance.GetGameConfigByID(1)!;
        // Names and weights belong together by position, so both lists must keep the same order.
        // Weights of 1, 1 and 2 would make a bomb as likely as both lines together.
        var special = ZEraseRandom.RandomElementByWeight([ZElementName.LINE_H, ZElementName.LINE_V, ZElementName.BOMB],
            [config.M3ResStepLineH, config.M3ResStepLineV, config.M3ResStepBomb]);
        resp.Modify(e, special, 0, flow.prefinedAnim.BonusModeTurnSpecial).AddScore("bonus_time");
    }

    // The actions of pieces that are reached by a color eraser which was swapped with a special piece.

    private static void MagicTurnLineErase(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        resp.Modify(e, ZEraseRandom.Range(0, 1) == 0 ? ZElementName.LINE_V : ZElementName.LINE_H, 0, flow.prefinedAnim.MagicTurnElement);

    /// <summary>
    /// The flag makes Bomb ignore ordinary hits until the message of the color eraser arrives.
    /// Without it, a neighboring blast could set off the bomb too early.
    /// </summary>
    private static void MagicTurnBombErase(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        resp.Modify(e, ZElementName.BOMB, 0, flow.prefinedAnim.MagicTurnElement, element =>
        {
            if (element is ZEraseBombElement bomb) bomb.IsCreateByColor = true;
        });

    private static void MagicTurnSquareErase(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        resp.Modify(e, ZElementName.SQUARE_ERASE, 0, flow.prefinedAnim.MagicTurnElement);

    private static void GenJam(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // Jam shares the ground layer with sand, so a cell that already has ground gets none.
        if (GroundOf(e, flow) == null) resp.Gen(e.coordinate, ZElementName.JAM, 0, null, flow.prefinedAnim.GenJam);
    }

    /// <summary>Removes an element with all its levels.</summary>
    private static void AbsoluteErase(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // The action registered for the group is preferred, so the element keeps its own animation
        // and follow-up messages.
        if (_defaultActionMap.TryGetValue(e.group, out var action))
        {
            // Raising the hit to the current level lets handlers with levels reach 0 in this one
            // call: an element at level 4 is hit with 4. Conditions inside the action, such as a
            // required color, still apply.
            msg.EraseLevel = e.CurrentLevel;
            action(e, msg, flow, resp);
        }
        else if (e.canErase)
        {
            // Elements without a registered action get the plain removal, but only if they can be
            // erased at all.
            resp.Erase(e).Animate(flow.prefinedAnim.NormalErase(e, 0, false, 1, false));
        }
    }

    /// <summary>
    /// Only lifts the lock on the element; nothing is written into the response.
    /// </summary>
    private static void UnlockMatch(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        e.LockMatchErase(false);

    /// <summary>
    /// Read anew at each use, so a configuration that is replaced at run time takes effect with the
    /// next access.
    /// </summary>
    private static ZSegmentConfig Config => ZEraseConfig.segConfig;

    /// <summary>
    /// Returns null for a cell without ground, which the sand and jam handlers take as permission
    /// to create some.
    /// </summary>
    private static ZEraseElement? GroundOf(ZEraseElement e, ZEraseFlow flow) =>
        flow.eraseMap.GetElement(e.coordinate, ZElementLayer.SAND, ZCellShape.CENTER);

    /// <summary>
    /// Accepts digits only: "30" gives 30, while an empty text, a sign or a space throws a
    /// FormatException.
    /// </summary>
    private static uint ParseTicks(string text) => uint.Parse(text, NumberStyles.None, CultureInfo.InvariantCulture);

    /// <summary>
    /// Accepts a leading minus. A null text is treated like an empty one and throws a
    /// FormatException, so callers must supply a number.
    /// </summary>
    private static int ParseInt(string? text) => int.Parse(text ?? "", NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
}
