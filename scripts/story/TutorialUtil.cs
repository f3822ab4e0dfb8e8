using Cinderhold;
using Cinderhold.Engine;

/// <summary>Where a new player begins: with a short scene and a first puzzle, before the way along the wall opens.</summary>
public static class TutorialUtil
{
    private const string Setting = "PrefaceSeen";

    public static bool IsNewPlayer => StoredSettings.GetInt(Setting) == 0 && PlayerModel.State.LevelsWon == 0;

    /// <summary>The first puzzle is over.</summary>
    public static void CheckNewPlayerAndStartTutorial()
    {
        StoredSettings.Set(Setting, 1);
        LoadingAnimation.UnLoad();
        States.GoHome();
    }
}
