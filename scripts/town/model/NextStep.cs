/// <summary>The step that the player should take next to win another area. The town's banner shows it.</summary>
public sealed class NextStep
{
    public enum Kinds { Build, Raise, Collect, Clear, WinArea, AwaitWork, AwaitGoods, Done }

    public Kinds Kind;

    /// <summary>The group to build, or the group of the plot.</summary>
    public string Group = "";

    /// <summary>The plot to upgrade, to collect from or to wait for.</summary>
    public Plot? Plot;
    public TownCover? Cover;

    /// <summary>The missing resource and its missing amount.</summary>
    public int Resource, Lacking;

    public bool IsWait => Kind is Kinds.AwaitWork or Kinds.AwaitGoods;

    public static NextStep Of(Town town, TownRules rules, long now) => new StepSearch(town, rules, now).First();
}
