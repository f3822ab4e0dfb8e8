/*
 * Builds each sprite name from a prefix for the kind of widget and a suffix from 1 to 3 for the
 * difficulty, and RefreshView assigns the names to the widgets.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Adapts the look of a battle screen to the difficulty of the level.</summary>
public class MiniPuzzleBattleUI : Component
{
    public SpriteWidget[] TopUi = [], TargetUi = [], AvatarUi = [];
    public SpriteWidget? BottomBg, ReturnBg;

    public void RefreshView(PuzzleMiniLevelDifficulty difficulty)
    {
        foreach (var sprite in TopUi) sprite.spriteName = GetTopUiSpriteName(difficulty);
        foreach (var sprite in TargetUi) sprite.spriteName = GetTargetUiSpriteName(difficulty);
        foreach (var sprite in AvatarUi) sprite.spriteName = GetAvatarUiSpriteName(difficulty);
        // The two single backgrounds may be missing, whereas the arrays above must not contain
        // null.
        if (BottomBg != null) BottomBg.spriteName = GetBottomSpriteName(difficulty);
        if (ReturnBg != null) ReturnBg.spriteName = GetReturnBgSpriteName(difficulty);
    }

    public string GetTopUiSpriteName(PuzzleMiniLevelDifficulty difficulty) => "Ui_new_pata_frame_154_" + Skin(difficulty);
    public string GetTargetUiSpriteName(PuzzleMiniLevelDifficulty difficulty) => "Ui_new_pata_frame_025_" + Skin(difficulty);
    public string GetAvatarUiSpriteName(PuzzleMiniLevelDifficulty difficulty) => "Ui_new_pata_frame_026_" + Skin(difficulty);
    public string GetBottomSpriteName(PuzzleMiniLevelDifficulty difficulty) => "Ui_new_pata_frame_016_" + Skin(difficulty);
    public string GetReturnBgSpriteName(PuzzleMiniLevelDifficulty difficulty) => "Ui_new_pata_frame_155_" + Skin(difficulty);

    /// <summary>
    /// Returns the suffix that all the name methods share. Hard gives 2, so the bottom background
    /// becomes Ui_new_pata_frame_016_2. A difficulty that is not listed here falls back to 1, the
    /// look of the easier levels.
    /// </summary>
    private static int Skin(PuzzleMiniLevelDifficulty difficulty) => difficulty switch
    {
        PuzzleMiniLevelDifficulty.Hard => 2,
        PuzzleMiniLevelDifficulty.SuperHard => 3,
        _ => 1,
    };
}
