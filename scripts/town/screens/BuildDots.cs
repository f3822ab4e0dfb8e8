using Cinderhold;

/// <summary>
/// The red dots of the build list: one for each category in which something can be built now, and one for the whole list.
/// </summary>
public static class BuildDots
{
    public const string All = RedPointConst.BUILDING_BUILD_KEY;
    public const int Categories = 3;

    /// <param name="category">The category's number in the table of buildings, from 1 on.</param>
    public static string Of(int category) => $"{All}.{category}";

    public static void Refresh()
    {
        var rules = TownModel.Rules;
        // Roads are ignored, because a piece of road can be built at nearly any time.
        var ready = rules.Tables.Groups.FindAll(group => group != BuildingMeta.GroupId.Road && rules.WhyNotBuild(group) == null);
        for (int category = 1; category <= Categories; category++)
        {
            RedPointSystem.Instance.AddRedPointNode(Of(category));
            RedPointSystem.Instance.SetRedPointState(Of(category), ready.Exists(group => BuildingMeta.GetBuildingCategory(group) == category));
        }
    }
}
