using System;
using System.Linq;
using Cinderhold.Tests.Config;
using Xunit;
using static Cinderhold.StatisticUpdateOp;

namespace Cinderhold.Tests.City;

public sealed class BuildingStatisticsTests : IDisposable
{
    private const string Hall = CityConst.BuildingGroup.City, Farm = CityConst.BuildingGroup.Farm;

    private readonly BuildingStatisticsInfo _statistics = BuildingStatisticsInfo.instance;

    public BuildingStatisticsTests() => MetaManager.StartParseMeta(GameContent.Tables);

    public void Dispose()
    {
        BuildingStatisticsInfo.ResetStatic();
        MetaManager.ResetStatic();
    }

    [Fact]
    public void Levels_and_counts_follow_the_plots()
    {
        var farms = new[] { Add(Farm, 2), Add(Farm, 5), Add(Farm, 3) };
        Assert.Equal([3, 5, 2], Levels());
        Assert.Equal((3, 2, 5), Figures());
        _statistics.RefreshBuildingStatistics(farms[1], REMOVE);
        Assert.Equal((2, 2, 3), Figures());
        farms[0].level = 4;
        _statistics.RefreshBuildingStatistics(farms[0], UPDATE_LEVEL);
        Assert.Equal((2, 3, 4), Figures());
        _statistics.Reset();
        Assert.Equal((0, int.MaxValue, 0), Figures());
        Assert.Equal([Farm], _statistics.GetBuildingGroupList());
    }

    [Theory]
    [InlineData("+1 +2 +3 -2 +2 -2", new[] { 3, 1 })] // the stale link of a plot that comes back
    [InlineData("+1 +2 +2", new[] { 2, 1 })] // the head, added again
    [InlineData("+1 +2 +3 +1", new[] { 3, 2, 1 })]
    [InlineData("+1 +2 +3 -2 -1 -2", new[] { 3 })] // removed twice
    public void The_chain_of_a_group_never_closes_to_a_ring(string steps, int[] expected)
    {
        var farms = Enumerable.Range(0, 4).Select(level => new MapLandVO { groupId = Farm, level = level, isSelf = true }).ToArray();
        foreach (string step in steps.Split(' '))
            _statistics.RefreshBuildingStatistics(farms[step[1] - '0'], step[0] == '+' ? ADD : REMOVE);
        int walked = 0;
        _statistics.GetBuildingByGroupIdWithCondition(Farm, _ => ++walked > 10);
        Assert.Equal(expected.Length, walked);
        Assert.Equal(expected, Levels());
    }

    [Fact]
    public void Roads_and_the_plots_of_others_are_not_counted()
    {
        Add(CityConst.BuildingGroup.Road, 1);
        _statistics.RefreshBuildingStatistics(new MapLandVO { groupId = Farm }, ADD);
        Assert.Empty(_statistics.GetBuildingGroupList());
        Assert.Equal((0, -1, 0), Figures());
    }

    [Fact]
    public void The_hall_opens_buildings_and_the_red_point_goes_when_they_are_built()
    {
        var hall = Add(Hall, 1);
        Assert.False(_statistics.IsBuildingGroupUnlocked(Farm));
        _statistics.RefreshBuildingStatistics(hall, INIT_OTHER_BUILDING_LIMIT);
        int limit = _statistics.GetBuildingBuildLimit(Farm), points = _statistics.GetTotalCategoryRedPoint();
        Assert.InRange(limit, 1, BuildingMeta.GetMaxBuildLimitFromMeta(Farm) - 1);
        for (int i = 0; i < limit; i++) Add(Farm, 1);
        Assert.False(_statistics.IsBuildingGroupUnlocked(Farm));
        Assert.Equal(points - 1, _statistics.GetTotalCategoryRedPoint());
    }

    private MapLandVO Add(string group, int level)
    {
        var land = new MapLandVO { groupId = group, level = level, isSelf = true };
        _statistics.RefreshBuildingStatistics(land, ADD);
        return land;
    }

    private int[] Levels() => [.. _statistics.GetBuildingsByGroupId(Farm, false).Select(land => land.level)];

    private (int Count, int Lowest, int Highest) Figures() =>
        (_statistics.GetBuildingCount(Farm), _statistics.GetBuildingMinLevel(Farm), _statistics.GetBuildingMaxLevel(Farm));
}
