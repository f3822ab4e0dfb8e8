using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

/// <summary>Leads through the battles that are part of a story.</summary>
public class SmallPuzzleStoryControl : Singleton<SmallPuzzleStoryControl>
{
    private const int OrderLayer = 3005;

    /// <summary>While it is set, the story alone moves on the board.</summary>
    public static bool isMask;
    public static bool IsInMiniPuzzle, IsInFirstMiniPuzzle;

    public static void ResetStatic() => isMask = IsInMiniPuzzle = IsInFirstMiniPuzzle = false;

    /// <summary>Plays a few levels in one go, a page each; the first row's scale holds for all.</summary>
    public void OpenPuzzleMiniView(IReadOnlyList<int> levelId, Action<PuzzleMiniBattleType, int>? startgame, Action? exitgame)
    {
        // A battle that is under way must not be locked by one that will not begin.
        if (MatchManager.Instance!.IsFighting || levelId.Count == 0) return;
        var first = MetaBase<PuzzleMiniLevel_XQBMeta>.GetMeta(levelId[0]);
        isMask = IsInMiniPuzzle = IsInFirstMiniPuzzle = true;
        MatchManager.Instance!.PlayGame(new PuzzleMiniBattleInitData
        {
            LevelIds = levelId.ToArray(),
            BattleType = PuzzleMiniBattleType.GroundLock,
            UsedItems = [],
            InitialLevelId = levelId[0],
            HideUI = true,
            ShowBg = false,
            MapBoardScale = (first?.scale ?? 0.5f) * 2,
            OrderLayer = OrderLayer,
            StartGameCallBack = startgame,
            ExitGameCallBack = exitgame,
            FinishCallBack = static _ => IsInMiniPuzzle = false,
        });
    }
}
