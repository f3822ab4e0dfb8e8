using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Packer.Tables;
using Xunit;

namespace Cinderhold.Tests.Config;

public class SettingsTests
{
    [Theory]
    [InlineData("maxSoldiersNum", null, 1)]
    [InlineData("maxSoldiersNum", "word", 1)]
    [InlineData("maxSoldiersNum", " 12 ", 12)]
    [InlineData("SoldiersMaxLine", "7", 7, "soldiersMaxLine")]
    [InlineData("royalCitySpeedPara", "word", 0.3f)]
    [InlineData("DefaultAttackDurationTime", "2.5", 2.5f, "defaultAttackDurationTime")]
    [InlineData("marchBasicTime", "5000000000", 5000000000L)]
    [InlineData("marchBasicTime", null, -1L)]
    [InlineData("petitionStayTime", "5", 300)]
    [InlineData("petitionStayTime", null, -60)]
    [InlineData("goldChest", null, 36000)]
    [InlineData("gatherPrepareTime", "2.7", 2000L)]
    [InlineData("heroHelpBuildActionTime", "1500", 1.5f, "performTime")]
    [InlineData("noticeActivityRemovedAfterSeconds", "0", int.MaxValue)]
    [InlineData("cityFixLevelOpen", "2", true)]
    [InlineData("shieldLogEntrySwitch", "2", false)]
    [InlineData("discordLink", null, null)]
    [InlineData("discordLink", "http://localhost", "http://localhost")]
    [InlineData("unlockFashion", "10001|5", 5, "unlockFashionLv")]
    [InlineData("unlockCardDraw", "10055|3", 3, "unlockCardDrawLv")]
    [InlineData("workerMoveSpeed", "0.5|1|2", 1.5f, "cityTuicheSpeed")]
    [InlineData("allianceRecommendCondition", "10002", "10001", "allianceRecommendBuildGroupId")]
    [InlineData("allianceRecommendCondition", "10002|9", "10002", "allianceRecommendBuildGroupId")]
    public void A_setting_fills_its_field(string name, string? value, object? expected, string? field = null)
    {
        using var content = new GameContent();
        Read((name, value));
        Assert.Equal(expected, typeof(Settings).GetField(field ?? name)!.GetValue(null));
    }

    [Fact]
    public void Every_row_of_the_game_s_own_table_fills_a_field()
    {
        using var content = new GameContent();
        Read();
        Assert.Empty(Settings.GetUnreadNames());
        Assert.Equal([28, 35], new[] { Settings.useTrueWallWhenUnlockLands![1], Settings.useTrueWallWhenUnlockLands[2] }.Select(int.Parse));
        Assert.Equal([1], Settings.match3GuileLevelList!);
        Assert.Equal(13, MapPlaceConfig.HALF_BLACK_AREA_SIZE);
        Assert.Equal((2, 3), (Settings.infantryCounterRefation![1], Settings.archerCounterRefation![2]));
        Assert.Equal("WorldMap/Buildings/build_shizhongxin_01", Settings.castleAssets![0]);
        Assert.Equal([new Vector2Int(30, 29), new Vector2Int(34, 29), new Vector2Int(34, 26)], Settings.heroMovePath!["maren"]!);
        Assert.Equal(["1101", "1201"], Settings.cityUnlockSoldierMap![3]!);
        Assert.Equal("farmer", Settings.resourceTypeJobIDMap![6]);
        Assert.Equal(3, Settings.skillTriggerSoldierTypeProperties[3] - 140);
    }

    [Fact]
    public void A_missing_setting_keeps_what_comes_after_it_as_it_was()
    {
        using var content = new GameContent();
        Read();
        Assert.Contains("'castleSuiface'", Assert.Throws<KeyNotFoundException>(() =>
            Read(("castleSuiface", null), ("maxSoldiersNum", "77"), ("worldMapPlayerSize", "9|9"))).Message);
        Assert.Equal((77, "2|2"), (Settings.maxSoldiersNum, Settings.worldMapPlayerSize));
    }

    [Fact]
    public void The_size_of_a_town_follows_its_setting()
    {
        using var content = new GameContent();
        Read();
        Assert.Equal(new Vector2Int(2, 2), Settings.Size);
        Read(("worldMapPlayerSize", "3|3"));
        Assert.Equal((new Vector2Int(3, 3), 9), (Settings.Size, Settings.worldMapPlayerSizeGrids!.Length));
    }

    [Fact]
    public void Conditions_name_what_must_have_happened()
    {
        var conditions = Settings.GetVisibleConditions("4|10,1|3001|5,2,96|7|8,12")!;
        Assert.Equal((Settings.VisibleConditionType.VipLevel, 10), (conditions[0]!.type, ((Settings.SinlgeIntParamVisibleCondition)conditions[0]!).value));
        var building = (Settings.StringIntParamVisibleCondition)conditions[1]!;
        Assert.Equal(("3001", 5), (building.value1, building.value2));
        Assert.Equal(Settings.VisibleConditionType.FirstGetItem, Assert.IsType<Settings.SimpleVisibleCondition>(conditions[2]).type);
        Assert.Equal(8, ((Settings.DoubleIntParamVisibleCondition)conditions[3]!).value2);
        Assert.Null(conditions[4]);
        Assert.Null(Settings.GetVisibleConditions(""));
    }

    [Fact]
    public void Common_heads_stand_in_both_groups()
    {
        using var content = new GameContent();
        Settings.InitAvatorSetting(new Dictionary<string, string> { ["avatarData"] = "a|0,b|1,c|0" });
        Assert.Equal(["a", "c"], Settings.avatarData![0]!);
        Assert.Equal(["", "a", "c", "b"], Settings.avatarData[1]!);
        Assert.Equal(["a", "b", "c"], Settings.allAvatarHeadName!);
    }

    [Fact]
    public void Occupation_begins_when_the_second_entry_says()
    {
        using var content = new GameContent();
        Read(("europeatwarking", "1|2,3|4"));
        Assert.Equal([[3, 2], [3, 4]], Settings.kingdomOccupyTime!);
    }

    [Theory]
    [InlineData(3, 8)]
    [InlineData(4, 0)]
    [InlineData(0, 0)]
    public void Land_levels_count_from_one(int level, int cityLevel)
    {
        var unlock = new UnlockFunctionStruct([3, 5, 8]);
        Assert.Equal((cityLevel, cityLevel > 0), (unlock.GetNeedCityLevel(level), unlock.TryGetNeedCityLevel(level, out int needed)));
        Assert.Equal(cityLevel, needed);
        Assert.Equal(0, default(UnlockFunctionStruct).GetNeedCityLevel(1));
    }

    /// <summary>Reads the game's own settings with some of them changed, or left out where the value is null.</summary>
    private static void Read(params (string Name, string? Value)[] changes)
    {
        var rows = new GameData(GameContent.Folder).Rows("Setting_XQB").ToDictionary(row => row["name"], row => row["value"]);
        foreach (var (name, value) in changes) rows[name] = value ?? "";
        Settings.Init();
        Settings.GenerateMeta(
            Tables.Sheet("name\tvalue\n" + string.Join('\n', rows.Select(row => row.Key + "\t" + (row.Value == "" ? "-" : row.Value)))), false);
    }

    [Fact]
    public void A_repeated_setting_costs_only_itself()
    {
        using var content = new GameContent();
        Settings.maxSoldiersNum = 0;
        Settings.exploreRange = 0;
        MetaManager.StartParseMeta(Tables.Pack(("Setting_XQB", "name\tvalue\nmaxSoldiersNum\t12\nmaxSoldiersNum\t13\nexploreRange\t77")));
        Assert.Equal((12, 77), (Settings.maxSoldiersNum, Settings.exploreRange));
        Assert.Contains("配置数据错误:Setting_XQB;", ClientConfig.cacheMetaErrors.Select(static error => error.Split('\n')[0]));
    }
}
