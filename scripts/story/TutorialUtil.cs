using Cinderhold;
using Cinderhold.Engine;

/// <summary>Starts a new player's game with a short scene and the first puzzle. The rest of the <see cref="Opening"/> follows.</summary>
public static class TutorialUtil
{
    private const float SecondsToCleanUp = 0.1f;

    public static bool IsNewPlayer => !Opening.IsBegun;

    /// <summary>Called by the client when the first puzzle is over.</summary>
    public static void CheckNewPlayerAndStartTutorial()
    {
        Opening.FinishSteps(Opening.PuzzleSteps);
        LoadingAnimation.UnLoad();
        // The puzzle's objects are destroyed at the end of the frame.
        Timers.Start(Opening.Resume, SecondsToCleanUp);
    }
}
