using System.Linq;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Config;

public class BuildingMetaTests
{
    [Fact]
    public void A_group_is_unlocked_level_by_level()
    {
        using var built = Built.Table<BuildingMeta>("id\tgroup\tlevel\tnewBuilding\n1\tA\t1\tB:2\n2\tA\t3\tB:1|C:1\n3\tA\t3\tC:9\n4\tB\t1\t-");
        Assert.Equal((3, 1, 1),
            (BuildingMeta.GetMaxBuildLimitFromMeta("B"), BuildingMeta.GetUnlockLevelByGroupId("B"), BuildingMeta.GetUnlockCityHallLevel("B")));
        Assert.Equal(
            [(1, "A"), (1, "A"), (3, "A"), (-1, null)],
            Enumerable.Range(0, 4).Select(owned => (BuildingMeta.GetBuildingUnlockConditionLevel("B", owned, out string? required), required)));
        Assert.Equal((1, "A"), (BuildingMeta.GetFirstTimeUnlockCondition("B", out string? first), first));

        // Two rows unlock C at the same level: the first count stands, both entries exist.
        Assert.Equal(1, BuildingMeta.GetMaxBuildLimitFromMeta("C"));
        Assert.Equal([1, 2, 1], BuildingMeta.hasNewBuildingMetas.Select(meta => meta.newBuilding.Count));
        BuildingMeta.GetHistoryUnlockBuildings("A", 3, out var history);
        Assert.Equal(["B 2", "C 1"], history.Select(unlocked => $"{unlocked.newBuildingGroup} {unlocked.newBuildingCount}"));
    }

    [Fact]
    public void What_no_row_names_has_a_fixed_answer()
    {
        using var built = Built.Table<BuildingMeta>("id\tgroup\tlevel\n1\tA\t3\n2\tA\t1\n3\tA\t2");
        Assert.Equal((1, 3, -1), (BuildingMeta.GetBuildingMinLevel("A"), BuildingMeta.GetBuildingMaxLevel("A"), BuildingMeta.GetBuildingMaxLevel("B")));
        Assert.Equal((0, -1, -1), (BuildingMeta.GetUnlockLevelByGroupId("A"), BuildingMeta.GetUnlockCityHallLevel("A"), BuildingMeta.GetBuildingCategory("B")));
        Assert.Equal((0, "10001"), (BuildingMeta.GetFirstTimeUnlockCondition("10001", out string? city), city));
        Assert.Equal((-1, null), (BuildingMeta.GetFirstTimeUnlockCondition("A", out string? none), none));
        Assert.Null(BuildingMeta.GetMeta("", 1));
        Assert.Null(BuildingMeta.GetMeta("A", 4));
    }

    [Theory]
    [InlineData("1|100", "1=100")]
    [InlineData("1|100,2|50", "1=100 2=50")]
    [InlineData("1|100,2,1|7", "1=7")] // half a pair is skipped, the later of two wins
    [InlineData("-", null)]
    public void Costs_are_pairs(string cell, string? expected)
    {
        using var built = Built.Table<BuildingMeta>("id\tgroup\tlevel\tcost\n1\tA\t1\t" + cell);
        var cost = BuildingMeta.GetMeta("A", 1)!.cost;
        Assert.Equal(expected, cost == null ? null : string.Join(' ', cost.Select(pair => $"{pair.Key}={pair.Value}")));
    }

    [Fact]
    public void Compound_cells_are_read_once_and_shared_where_they_are_equal()
    {
        using var built = Built.Table<BuildingMeta>(
            "id\tgroup\tlevel\tcondition\tneedResource\tneedItem\tdefaultBuildPosition\ticon\n" +
            "1\tA\t1\tC:2|D:1\t1:100|1:50|2:7|3\t9:1|8:2|9:1\t3,4|5,6\thut\n" +
            "2\tB\t1\tC:2|D:1\t-\t-\t-\t-");
        var (a, b) = (BuildingMeta.GetMeta("A", 1)!, BuildingMeta.GetMeta("B", 1)!);
        Assert.Same(a.buildingCondition, b.buildingCondition);
        Assert.Equal(["A", "B"], BuildingMeta.GetPrecondtionUnlockedBuildings("C", 2));
        Assert.Null(BuildingMeta.GetPrecondtionUnlockedBuildings("C", 1));
        for (int i = 0; i < 2; i++) Assert.Equal((2, 150, 7), (a.needResourcesMap.Count, a.needResourcesMap[1], a.needResourcesMap[2]));
        Assert.Equal((2, 2), (a.needItemMap!["9"], a.needItemMap["8"]));
        Assert.Equal([new Vector2Int(3, 4), new Vector2Int(5, 6)], a.defaultBuildPos!);
        Assert.Equal("Serialized/BuildingPreview/hut", a.assetPreview);
        Assert.Equal((0, null, null, null), (b.needResourcesMap.Count, b.needItemMap, b.defaultBuildPos, b.assetPreview));
    }

    [Fact]
    public void The_first_row_speaks_for_its_group_and_its_level()
    {
        using var texts = Built.Texts(("n1", "Farm"), ("n2", "Other"));
        using var built = Built.Table<BuildingMeta>(
            "id\tgroup\tlevel\tname\tdepotType\tcategory\tpower\n1\tA\t1\tn1\t1\t2\t10\n2\tA\t2\tn2\t0\t3\t20\n3\tA\t2\tn2\t0\t3\t30\n4\tB\t1\tn2\t1\t2\t5");
        Assert.Equal(("Farm", 2), (BuildingMeta.GroupMeta.GetMeta("A")!.name, BuildingMeta.GetMeta("A", 2)!.category));
        Assert.Equal("Other", BuildingMeta.GetMeta("A", 2)!.name); // a record's own name is not its group's
        Assert.Equal(("2", 20), (BuildingMeta.GetMeta("A", 2)!.id, BuildingMeta.Get("3")!.power));
        Assert.Equal(["A", "B"], BuildingMeta.GetStoreHouseByCurrency(1));
        Assert.Equal(["A", "B"], BuildingMeta.GetBuildingGroupsByCategory(2));
        Assert.Equal(["A", "B"], BuildingMeta.GetBuildingGroupIdEnumerator());
    }

    [Fact]
    public void Attributes_of_a_level_are_found_by_id_and_target()
    {
        using var built = Built.Table<PropertyMeta>("id\tshowType\n101\t2\n102\t1")
            .And<BuildingMeta>("id\tgroup\tlevel\tproperty\n1\tA\t1\t101:0.05|102:3:hero7");
        var meta = BuildingMeta.GetMeta("A", 1)!;
        Assert.True(meta.TryGetProperty("102", "hero7", out var value));
        Assert.Equal((3, PropertySource.Building), (value!.value, value.sourceType));
        Assert.False(meta.TryGetProperty("102", null, out _));
        Assert.Equal(2, meta.properties!.Count);
    }

    [Fact]
    public void Groups_have_a_type()
    {
        using var built = Built.Table<BuildingTypeMeta>("id\ttype\n10001\t1\n10002\t257");
        Assert.Equal(["10001", "10002"], BuildingTypeMeta.GetGroupsByType(BuildingTypeConst.CONSTRUCTION));
        Assert.Equal((1, 0, 0), (BuildingTypeMeta.GetBuildingTypeByGroupId("10002"), BuildingTypeMeta.GetBuildingTypeByGroupId("1"),
            BuildingTypeMeta.GetBuildingTypeByGroupId(null)));
    }
}
