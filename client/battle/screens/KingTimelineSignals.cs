using System.Collections;
using Cinderhold.Engine;
using ZMatch3;

namespace Cinderhold;

/// <summary>Sits on the timeline of a king's battle, and passes its signals on to the screen that has loaded it.</summary>
public class KingTimelineSignals : Component
{
    /// <summary>The story has begun far enough: the player may move once it is in its loop.</summary>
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
