using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;
using GameEvents;
using ZMatch3;

/// <summary>
/// The interface of the first puzzle, which replaces the battle's usual screen: the field, the goal and its progress. The guide
/// shows a new player a swap that makes a rocket, how to set it off, and what each further special piece does.
/// </summary>
public sealed class FirstPuzzle : GameScreen
{
    // Special pieces appear a moment after the chain that created them, so the lesson waits for them.
    private const float SecondsUntilLesson = 0.3f, SecondsUntilHelp = 5;

    // The puzzle closes within a second after the win, too soon to read the guide's last words.
    private const float SecondsToReadLastWords = 2;

    private readonly BattleGuide _guide = new("first_puzzle_swap");
    private readonly HashSet<string> _told = [];
    private readonly MultipleAtlasSpriteWrapper _icon;
    private ZLevelTargetData? _goal;
    private float _idle;
    private bool _isWaiting, _isTaught;

    private FirstPuzzle() : base("UI/FirstPuzzle", UIManager.instance!.matchLayer!)
    {
        _icon = new MultipleAtlasSpriteWrapper(Part<SpriteWidget>("icon"), AtlasNameConst.MiniPuzzleTargetAtlas);
        // The event manager removes these listeners when the battle is left.
        ZEventManager.Listen<GameTargetDisplayDialogClosed>(_ => OnPageStarted());
        ZEventManager.Listen<EraseWaitForInput>(_ =>
        {
            _isWaiting = true;
            _isTaught = false;
            _idle = 0;
        });
        ZEventManager.Listen<EraseLevelOperated>(_ => _isWaiting = false);
        // The first puzzle cannot be repeated, so a lost board leads on like a won one.
        ZEventManager.Listen<EraseGameFinish>(_ => Timers.Start(() => MatchManager.Instance!.ExitGame(true)));
        Story.IncreaseTargetDisplayEvent = _ => ShowGoal();
        Story.RegistEvent();
        MatchManager.PuzzleMiniExitAction += Close;
        EveryFrame(Watch);
    }

    private static ZEraseMapController Board => ZEraseManager.Instance.eraseController!;

    private static SmallPuzzleStoryControl Story => SmallPuzzleStoryControl.Instance;

    private bool IsWon => _goal != null && _goal.current >= _goal.need;

    /// <summary>Opens this screen if the battle is the first puzzle. Called at the start of every battle.</summary>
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
        MapCurtain.Close(SecondsToReadLastWords);
    }

    /// <summary>
    /// Returns the name under which <see cref="RuleStrip"/> explains a special piece, so that each is explained only once.
    /// </summary>
    private static string? RuleOf(string group) => group switch
    {
        "LINE_H" or "LINE_V" => "LINE_ERASE",
        "SQUARE_ERASE" or "BOMB" or "COLOR_ERASE" => group,
        _ => null,
    };

    private void OnPageStarted()
    {
        SmallPuzzleStoryControl.ShowMask(false);
        ZEraseManager.Instance.SetGuideElement(null);
        _goal = Story.GetZLevelTargetData(0);
        if (_goal == null) return;
        Part("goal").SetActive(true);
        _icon.spriteName = ZEraseManager.Instance.GetResName(_goal.target)!;
        ShowGoal();
        if (_told.Count == 0) _guide.ShowSwap(_goal.target, true);
        Learn("NORMAL");
    }

    private void Watch()
    {
        if (!_isWaiting || _goal == null || IsWon || _guide.IsPointing) return;
        _idle += Time.DeltaTime;
        if (!_isTaught && _idle >= SecondsUntilLesson) Teach();
        else if (_idle >= SecondsUntilHelp)
        {
            // The level's built-in hints are off: they would show any move, not only those that count for the goal.
            _idle = 0;
            if (!Explain(_ => true)) _guide.ShowSwap(_goal.target, false);
        }
    }

    private void Teach()
    {
        _isTaught = true;
        if (!Explain(Learn)) _guide.Say("first_puzzle_go_on");
    }

    /// <summary>Marks an explanation as read, so that later battles do not repeat it. Returns false if it was already shown.</summary>
    private bool Learn(string rule)
    {
        if (!_told.Add(rule)) return false;
        ServerLine.Ask(new CgReadRule { Rule = rule }, PlayerModel.Take);
        return true;
    }

    /// <summary>Explains a special piece and points at it. Returns false if the board has none whose rule is wanted.</summary>
    private bool Explain(Func<string, bool> isWanted)
    {
        foreach (string group in Board.GetKindsOnBoard().Keys)
        {
            if (RuleOf(group) is not { } rule || !isWanted(rule)) continue;
            _guide.Say("rule_" + rule);
            _guide.ShowTap(Board.FindOnBoard(group));
            return true;
        }
        return false;
    }

    private void ShowGoal()
    {
        if (_goal is not { need: > 0 }) return;
        int done = Math.Min(_goal.current, _goal.need);
        Part<Label>("count").text = $"{done} / {_goal.need}";
        Part<ProgressBar>("bar").value = (float)done / _goal.need;
        Part<ClipPlayer>("icon").Play();
        if (!IsWon) return;
        MapCurtain.Prepare();
        _guide.Say("first_puzzle_won");
        Figures.ToppleTheDead(Root.Transform);
    }
}
