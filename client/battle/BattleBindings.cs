/*
 * Enters battle and puzzle types in a BindingList, which decides what scripts can reach. Most
 * types are entered with Whole, which takes just the type, while Only names a single member and
 * PassOn takes types that scripts merely receive or hand over.
 */
namespace Cinderhold;

/// <summary>Allows scripts to use members of the battle screens and puzzles.</summary>
internal static class BattleBindings
{
    public static void AddTo(BindingList list)
    {
        list.Whole(typeof(GuideClickComponent));
        // The empty brackets denote the generic definition itself, so no particular element type
        // is named here.
        list.Whole(typeof(PuzzleObjectPool<>));
        list.Whole(typeof(MiniPuzzleBattleUI));
        list.Whole(typeof(ButtonSound));
        list.Whole(typeof(SmallPuzzleStoryControl));
        list.Whole(typeof(SmallPuzzleEvent));
        list.Whole(typeof(PuzzleMiniEventMetaData));
        list.Whole(typeof(PuzzleMiniConfig));
        list.Whole(typeof(PuzzleParticePool));
        list.Whole(typeof(ParticlePoolItem));
        list.Whole(typeof(UiBattleParticleWidget));
        list.Whole(typeof(SysModelHotProxy));
        list.Whole(typeof(MatchItemHotProxy));
        list.Whole(typeof(SupportHotProxy));
        list.Whole(typeof(CommonAttackItemHotProxy));
        list.Whole(typeof(ZUIManager));
        list.Whole(typeof(ZGameDialogBase));
        list.Whole(typeof(PluzzleAssetManager));
        list.Whole(typeof(Hot_Project.PluzzlePool));
        list.Whole(typeof(MiniPuzzleBoardEffect));
        list.Whole(typeof(MiniPuzzleBoardEffectType));
        list.Whole(typeof(MiniPuzzleBoardEffectQueueType));
        list.Whole(typeof(MiniPuzzleBoardEffectSequence));
        list.Whole(typeof(MiniPuzzleBoardEffectSkin));
        list.Whole(typeof(PlotLimit));
        list.Whole(typeof(PoltLimitType));
        list.Whole(typeof(Figures));
        // nameof ties the entry to the real member: renaming it without changing this line fails
        // to compile, whereas a plain string would go stale unnoticed.
        list.Only(typeof(ZEraseNormalBattleView), nameof(ZEraseNormalBattleView.levelLabel));
        // Only takes one member per call, so this type needs three entries. The name alone is
        // passed, which does not tell overloads apart.
        list.Only(typeof(ZM3GameTargetDisplayDialog), nameof(ZM3GameTargetDisplayDialog.Init));
        list.Only(typeof(ZM3GameTargetDisplayDialog), nameof(ZM3GameTargetDisplayDialog.OnClose));
        list.Only(typeof(ZM3GameTargetDisplayDialog), nameof(ZM3GameTargetDisplayDialog.coinDescText));

        // Types that only occur as parameters or results of the members above
        list.PassOn(typeof(ZEraseBaseBattleView));
        list.PassOn(typeof(ZGameEventComponent));
    }
}
