using System.Linq;
using Xunit;

namespace Cinderhold.Tests.Config;

public class CityRecordTests
{
    [Fact]
    public void Areas_follow_one_another_in_their_order()
    {
        using var built = Built.Table<InnermapMeta>("id\torder\toutline\n10\t1\t3\n11\t2\t1\n12\t5\t3\n13\t-\t2");
        Assert.Equal(("11", "12", null, null), (InnermapMeta.GetNextUnlockID("10"), InnermapMeta.GetNextUnlockID("11"),
            InnermapMeta.GetNextUnlockID("12"), InnermapMeta.GetNextUnlockID("99")));
        Assert.Equal((10, -1, -1), (InnermapMeta.GetInnermapIdIntByOrder(1), InnermapMeta.GetInnermapIdIntByOrder(3), InnermapMeta.Get("13")!.order));
        Assert.Equal("10", InnermapMeta.firstArea!.id);
        Assert.Equal(["11", "13", "10", "12"], InnermapMeta.GetOutlineOrderQueue().Select(area => area.id));
    }

    [Fact]
    public void An_area_knows_its_place_its_price_and_its_guards()
    {
        using var built = Built.Table<NpcMeta>("id\tpower\tsuggestTroops\nrat\t500\t1")
            .And<InnermapMeta>(
                "id\tneedResource\texploration\tcoverMonster\tfrogParam\ttriggerEvent\tmonsterid\tpower\tinnermapId\tneedChapter\n" +
                "9\t5|100\t10001|3\tc1|m1,c2|m2\t1:0.5|2:1.25|x\t2|7\trat\t20\t8\t2\n8\t5\t-\t-\t1:0.5\t-\t-\t20\t-\t-");
        var (area, plain) = (InnermapMeta.Get(9)!, InnermapMeta.Get(8)!);
        Assert.Equal((10, 10, 14, 1, 1), (area.x, area.y, area.Meta_x, area.areaX, area.areaY));
        Assert.Equal((5, 100, -1, 0), (area.resType, area.resNeed, plain.resType, plain.resNeed));
        Assert.Equal(["9"], InnermapMeta.GetBuildingLevelEffectedAreas("10001"));
        Assert.Equal(["9"], InnermapMeta.GetCanExploreAreaAfterUnlock("8"));
        Assert.Equal(["9"], InnermapMeta.GetChapterMissionEffectedAreas("2"));
        Assert.Equal(("c1", "m2", null, "", ""), (area.monsterCover, area.GetMonserIdByCoverId("c2"),
            area.GetMonserIdByCoverId("c3"), area.GetMonserIdByCoverId(""), plain.GetMonserIdByCoverId("c1")));
        Assert.Equal([(1, 0.5f), (2, 1.25f)], area.dicFrogParam.Select(pair => (pair.Key, pair.Value)));
        Assert.Equal((InnermapMeta.PuzzleMiniLevelType.NewPuzzleMini, 7), (area.puzzleMiniData!.levelType, area.puzzleMiniData.levelId));
        Assert.Null(plain.puzzleMiniData);
        Assert.Equal((500, 20), (area.GetFightPower(), plain.GetFightPower()));
    }

    [Fact]
    public void Covers_hide_buildings()
    {
        using var built = Built.Table<CoverMeta>(
            "id\tx\ty\tregion\tevent\tvalue\tplotlimit\tbuildingModel\tlevelupLimit\n" +
            "1\t1\t0\tR1\t2\tB\t2|10053\tm1\t10001|5,10042|3\n2\t2\t1\tR2\t2\tB\t1\tm2\t-\n3\t0\t0\tR1\t1\tB\t0\tm3\t-");
        Assert.Equal(["1"], CoverMeta.GetBuildingCoversByRegion("R1")!.Select(cover => cover.id));
        Assert.True(CoverMeta.IsBuildingUseCoverModel("B", 70, out string? model));
        Assert.Equal("m2", model);
        Assert.False(CoverMeta.IsBuildingUseCoverModel("B", 0, out _));
        var limits = CoverMeta.array.Select(cover => (cover.limit?.limitType, cover.limit?.value));
        Assert.Equal([(PoltLimitType.BuildingGroup, "10053"), (PoltLimitType.Forbidden, null), (null, null)], limits);
        Assert.Equal((5, 3, 0), (CoverMeta.Get("1")!.preBuilding["10001"], CoverMeta.Get("1")!.preBuilding["10042"], CoverMeta.Get("2")!.preBuilding.Count));
    }

    [Fact]
    public void Ruins_are_rebuilt_with_their_area()
    {
        using var built = Built.Table<RebuildMeta>(
            "id\tunlock\tneedResource\trebuildGroup\tpos\n1\t1|a\t1|5,2|6\tX\t1|2\n2\t1|a\t1|5\tX\t-\n3\t2|b\t1|5\tY\t-");
        Assert.Equal(["1", "2"], RebuildMeta.GetRebuildMetaIdsByUnlockId("a"));
        Assert.Null(RebuildMeta.GetRebuildMetaIdsByUnlockId("b"));
        Assert.Equal("2", RebuildMeta.GetRebuildMetaByBuildingId("X")!.id);
        Assert.Equal((6, 137, -1), (RebuildMeta.Get("1")!.needResource![2], RebuildMeta.Get("1")!.index, RebuildMeta.Get("2")!.newX));
    }

    [Theory]
    [InlineData("1:a|2:b|x", "1a 2b", 0)]
    [InlineData("3:c", "3c", 0)]
    [InlineData("7", "", 7)]
    [InlineData("x:c|4:d:e", "4d", 0)]
    [InlineData("-", "", 0)]
    public void Events_lie_under_a_cover(string cell, string expected, int number)
    {
        using var built = Built.Table<EventCoverMeta>("id\teventType\n1\t" + cell);
        var cover = EventCoverMeta.Get("1")!;
        Assert.Equal(expected, string.Join(' ', cover.listEventTypeInfo.Select(info => info.eventType + info.eventID)));
        Assert.Equal(number, cover.tmp_Type);
    }

    [Fact]
    public void Events_pick_a_model_and_yield_their_first_product()
    {
        using var built = Built.Table<EventtableMeta>(
            "id\ttype\tmodel\tResourcesPerSecond\n1\t2001\ta|b|c\t1|30,2|40\n2\t2001\t-\t-\n3\t100\tsign\t5\n4\t100\tsign\t5");
        Assert.Contains(EventtableMeta.Get("1")!.model, new[] { "a", "b", "c" });
        Assert.Equal([30, -1, -1], EventtableMeta.array.Take(3).Select(item => item.produceSpeed));
        Assert.Equal(["1"], EventtableMeta.monsters);
        Assert.Equal(("4", -1), (EventtableMeta.unlockSign!.id, EventtableMeta.Get("1")!.resources));
    }
}
