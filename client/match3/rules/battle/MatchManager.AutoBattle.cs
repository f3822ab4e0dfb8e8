using GameEvents;

namespace Cinderhold;

// Lets the bot play instead of the player.
public partial class MatchManager
{
    private static ZBotAI? _ai;
    private static ZEventListener? _aiListener;

    public static bool IsAutoBattle => _ai != null;

    public static void StartAutoBattle()
    {
        if (Instance is not { IsFighting: true, EraseLogic: { } logic } || _ai != null) return;
        _aiListener = logic.GetEventComp().Listen<EraseWaitForInput>(_ => AIMove());
        AIMove();
    }

    public static void StopAutoBattle()
    {
        _ai = null;
        if (Instance is { IsFighting: true, EraseLogic: { } logic }) logic.GetEventComp().RemoveListener(_aiListener);
    }

    private static void AIMove()
    {
        if (ZEraseManager.Instance.eraseController is not { } controller) return;
        // A restart creates a new flow, which needs a new bot.
        if (_ai?.Flow != controller.eraseFlow) _ai = new ZBotAI(controller.eraseFlow);
        if (!controller.isWaitingForInput || _ai.GetMove() is not { } move) return;
        if (move.MoveType == AIMoveType.Tap) controller.DoubleTap(move.CoFrom);
        else controller.Swap(move.CoFrom, move.CoTo);
    }
}
