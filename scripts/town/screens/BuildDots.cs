using Cinderhold;

/// <summary>The red dots of the build list: one for each category in which something can be built now, and one above them all.</summary>
public static class BuildDots
{
    public const string All = RedPointConst.BUILDING_BUILD_KEY;
    public const int Categories = 3;

    /// <param name="category">From 1 on, as in the table of buildings.</param>
    public static string Of(int category) => $"{All}.{category}";

    public static void Refresh()
    {
        var rules = TownModel.Rules;
        // There is nearly always a piece of road to lay, which is no news.
        var ready = rules.Tables.Groups.FindAll(group => group != BuildingMeta.GroupId.Road && rules.WhyNotBuild(group) == null);
        for (int category = 1; category <= Categories; category++)
        {
            RedPointSystem.Instance.AddRedPointNode(Of(category));
            RedPointSystem.Instance.SetRedPointState(Of(category), ready.Exists(group => BuildingMeta.GetBuildingCategory(group) == category));
        }
    }
}
