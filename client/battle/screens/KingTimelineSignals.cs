using System.Collections;
using Cinderhold.Engine;
using ZMatch3;

namespace Cinderhold;

/// <summary>Passes the signals of the timeline in a king's battle to the screen that has loaded the timeline.</summary>
public class KingTimelineSignals : Component
{
    /// <summary>Called by a signal of the timeline. It unlocks the board as soon as the timeline is in its loop.</summary>
    public void OnEnablePuzzle()
    {
        if (GetComponentInParent<ZEraseKingBattleView>() is { } screen) StartRoutine(OpenBoard(screen));
    }

    private static IEnumerator OpenBoard(ZEraseKingBattleView screen)
    {
        yield return screen.StartRoutine(screen.OnEnablePuzzle());
        SmallPuzzleStoryControl.ShowMask(false);
        ZEraseManager.Instance.eraseController?.SetMapGridMask();
    }
}
