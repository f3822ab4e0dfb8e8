namespace Cinderhold;

/// <summary>The values in the statistics of a building group and, above the boundary, of a category.</summary>
public static class StatisticPropId
{
    public const int MAX_LEVEL = 1, MIN_LEVEL = 2, OWN_COUNT = 3, IN_UNLOCKED_AREA_COUNT = 4, CURRENT_BUILD_LIMIT = 5;
    public const int TOTAL_BUILD_LIMIT = 6;
    public const int GROUP_PROPS_SEPARATE = 20;
    public const int CATE_UNLOCKED_AND_RED_POINT_COUNT = 21, CATE_PREBUILDLING_COMPLETED = 23;
}
