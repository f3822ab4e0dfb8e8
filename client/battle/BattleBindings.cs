namespace Cinderhold;

/// <summary>What scripts may reach of battle screens and puzzles.</summary>
internal static class BattleBindings
{
    public static void AddTo(BindingList list)
    {
        list.Whole(typeof(GuideClickComponent));
        list.Whole(typeof(PuzzleObjectPool<>));
        list.Whole(typeof(MiniPuzzleBattleUI));
        list.Whole(typeof(ButtonSound));
        list.Whole(typeof(SmallPuzzleStoryControl));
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

        // Taken or given by members above
        list.PassOn(typeof(ZEraseBaseBattleView));
    }
}
