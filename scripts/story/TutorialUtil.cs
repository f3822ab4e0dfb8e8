/// <summary>Where a new player begins.</summary>
public static class TutorialUtil
{
    /// <summary>The first puzzle is over: the way along the wall opens.</summary>
    public static void CheckNewPlayerAndStartTutorial() => LevelMap.Enter();
}
