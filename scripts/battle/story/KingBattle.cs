using System;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Plays a level with a story on top of the current state. The level's timeline opens the board and ends the battle.</summary>
public sealed class KingBattle(int level, Action won) : GameState(StateKind.Battle, null)
{
    // The sorting order of the board, just below the widgets of its screen.
    private const int BoardOrder = 2999;

    private bool _isWon;

    private static SmallPuzzleStoryControl Story => SmallPuzzleStoryControl.Instance;

    public override void Enter(GameState? previous)
    {
        MessageDispatcher.Send("MSG_OPENUI");
        // The win counts as soon as the last goal is reached, even if the player leaves before the story has ended.
        Story.IncreaseTargetDisplayEvent = _ => LookForWin();
        Story.RegistEvent();
        MatchManager.PuzzleMiniExitAction += LookForWin;
        Story.OpenPuzzleMiniStory(level, OnExited, null, BoardOrder);
    }

    public override void Leave(GameState? next)
    {
        MatchManager.PuzzleMiniExitAction -= LookForWin;
        Story.ReleaseEvent();
    }

    public override void Quit()
    {
        LevelBattle.EndMove();
        LookForWin();
    }

    private void LookForWin()
    {
        if (_isWon || !Story.GetTargetIsComplete()) return;
        _isWon = true;
        ApplicationFacade.instance.SendNotification("Finish_Mini_Guide");
        won();
    }

    // The battle's objects are destroyed at the end of the frame. A single timer may still fire within this frame, so two are
    // nested.
    private void OnExited() => Timers.Start(() => Timers.Start(() =>
    {
        States.Return();
        Toast.Say(_isWon ? "story_battle_won" : "story_battle_lost");
    }));
}
