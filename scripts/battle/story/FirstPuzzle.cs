using System;
using Cinderhold;
using Cinderhold.Engine;
using GameEvents;
using ZMatch3;

/// <summary>What a new player sees around the first board, whose own screen is hidden: the goal, how far it is, and the first swap.</summary>
public sealed class FirstPuzzle : GameScreen
{
    private readonly BattleGuide _guide = new("first_puzzle_swap");
    private readonly MultipleAtlasSpriteWrapper _icon;
    private bool _isSwapShown;

    private FirstPuzzle() : base("UI/FirstPuzzle", UIManager.instance!.matchLayer!)
    {
        _icon = new MultipleAtlasSpriteWrapper(Part<SpriteWidget>("icon"), AtlasNameConst.MiniPuzzleTargetAtlas);
        // Leaving the battle removes its listeners.
        ZEventManager.Listen<GameTargetDisplayDialogClosed>(_ => OnPageStarted());
        // The puzzle has no way to try again: a board that is lost after all leads on like one that is won.
        ZEventManager.Listen<EraseGameFinish>(_ => Timers.Start(() => MatchManager.Instance!.ExitGame(true)));
        Story.IncreaseTargetDisplayEvent = _ => ShowGoal();
        Story.RegistEvent();
        MatchManager.PuzzleMiniExitAction += Close;
    }

    private static SmallPuzzleStoryControl Story => SmallPuzzleStoryControl.Instance;

    /// <summary>Called at the start of every battle.</summary>
    public static void OnBattleStart()
    {
        if (SmallPuzzleStoryControl.IsInFirstMiniPuzzle) _ = new FirstPuzzle();
    }

    protected override void OnClosed()
    {
        MatchManager.PuzzleMiniExitAction -= Close;
        SmallPuzzleStoryControl.IsInFirstMiniPuzzle = false;
        Story.ReleaseEvent();
        _icon.Dispose();
    }

    private void OnPageStarted()
    {
        SmallPuzzleStoryControl.ShowMask(false);
        ZEraseManager.Instance.SetGuideElement(null);
        if (Story.GetZLevelTargetData(0) is not { } goal) return;
        Part("goal").SetActive(true);
        _icon.spriteName = ZEraseManager.Instance.GetResName(goal.target)!;
        ShowGoal();
        if (!_isSwapShown) _guide.ShowSwap(goal.target, () => _guide.Say("first_puzzle_go_on"));
        _isSwapShown = true;
    }

    private void ShowGoal()
    {
        if (Story.GetZLevelTargetData(0) is not { need: > 0 } goal) return;
        int done = Math.Min(goal.current, goal.need);
        Part<Label>("count").text = $"{done} / {goal.need}";
        Part<ProgressBar>("bar").value = (float)done / goal.need;
        Part<ClipPlayer>("icon").Play();
        if (done == goal.need) _guide.Say("first_puzzle_won");
    }
}
