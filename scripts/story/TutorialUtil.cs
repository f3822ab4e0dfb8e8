using Cinderhold;

/// <summary>Where a new player begins: with a short scene and a first puzzle. The rest of the <see cref="Opening"/> follows.</summary>
public static class TutorialUtil
{
    public static bool IsNewPlayer => !Opening.IsBegun;

    /// <summary>The first puzzle is over.</summary>
    public static void CheckNewPlayerAndStartTutorial()
    {
        Opening.FinishSteps(Opening.PuzzleSteps);
        LoadingAnimation.UnLoad();
        Opening.Resume();
    }
}
