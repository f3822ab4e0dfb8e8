using System;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Plays a level with a story over the state that the player is in. Its timeline opens the board and ends the battle.</summary>
public sealed class KingBattle(int level, Action won) : GameState(StateKind.Battle, null)
{
    // The board lies below the widgets of its screen.
    private const int BoardOrder = 2999;

    private bool _isWon;

    private static SmallPuzzleStoryControl Story => SmallPuzzleStoryControl.Instance;

    public override void Enter(GameState? previous)
    {
        MessageDispatcher.Send("MSG_OPENUI");
        // The win counts from the last goal on, not only after the story has played out.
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

    private void LookForWin()
    {
        if (_isWon || !Story.GetTargetIsComplete()) return;
        _isWon = true;
        ApplicationFacade.instance.SendNotification("Finish_Mini_Guide");
        won();
    }

    // What belongs to this battle is gone at the end of the frame; a timer alone may still run within it.
    private void OnExited() => Timers.Start(() => Timers.Start(() =>
    {
        States.Return();
        Toast.Say(_isWon ? "story_battle_won" : "story_battle_lost");
    }));
}
