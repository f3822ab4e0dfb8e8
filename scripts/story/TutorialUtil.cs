using Cinderhold;
using Cinderhold.Engine;

/// <summary>Starts a new player's game with a short scene and the first puzzle. The rest of the <see cref="Opening"/> follows.</summary>
public static class TutorialUtil
{
    // The picture stands still while the town loads. By then, the player should see the message about the win and not the board, on
    // which the last pieces are still appearing.
    private const float SecondsToMessage = 0.4f;

    public static bool IsNewPlayer => !Opening.IsBegun;

    /// <summary>Called by the client when the first puzzle is over.</summary>
    public static void CheckNewPlayerAndStartTutorial()
    {
        Opening.FinishSteps(Opening.PuzzleSteps);
        LoadingAnimation.UnLoad();
        Timers.Start(Opening.Resume, SecondsToMessage);
    }
}
