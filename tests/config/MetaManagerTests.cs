using System;
using System.IO;
using System.Linq;
using Cinderhold.Packer.Tables;
using Selvane.Config;
using Xunit;

namespace Cinderhold.Tests.Config;

public class MetaManagerTests
{
    [Fact]
    public void All_tables_are_built_and_the_container_is_let_go()
    {
        using var content = new GameContent();
        ClientConfig.metaParseFinished = false;
        MetaManager.StartParseMeta(GameContent.Tables);
        Assert.Empty(ClientConfig.cacheMetaErrors);
        Assert.True(ClientConfig.metaParseFinished);
        var data = new GameData(GameContent.Folder);
        Assert.Equal((data.Rows("Innermap_XQB").Count(), data.Rows("BuildingType").Count()),
            (InnermapMeta.GetMetaTotalCount(), BuildingMeta.GroupMeta.GetMetaList().Count));
        Assert.Equal("bell_ringer", PuzzleMiniMonster_XQBMeta.Get(1)!.skeletonPath); // the last table
        Assert.Null(MetaManager.instance.GetMetaItemByName("Npc"));

        MetaManager.instance.UpdateMeta(GameContent.Tables);
        Assert.Equal("Npc", MetaManager.instance.GetMetaItemByName("Npc")!.name);
    }

    [Fact]
    public void A_missing_table_costs_nobody_else()
    {
        using var content = new GameContent();
        MetaManager.StartParseMeta(Pack(name => name != "Npc"));
        Assert.Equal(
            ["找不到配置表：Npc", "Failed:metaRawContext.GetMetaItemSet name:Npc", "Failed Post:metaRawContext.GetMetaItemSet name:Npc"],
            ClientConfig.cacheMetaErrors);
        Assert.True(ClientConfig.metaParseFinished);
        Assert.Equal(0, NpcMeta.GetMetaTotalCount());
        Assert.NotEqual(0, PuzzleMiniMonster_XQBMeta.GetMetaTotalCount()); // the last table
    }

    [Fact]
    public void A_broken_row_ends_its_table_only()
    {
        using var content = new GameContent();
        MetaManager.StartParseMeta(Pack(_ => true, ("ChannelPush_XQB", "id\n1\n2\nword\n4")));
        Assert.Equal(["1", "2"], ChannelPush_XQBMeta.array.Select(push => push.id));
        Assert.NotEqual(0, PuzzleMiniMonster_XQBMeta.GetMetaTotalCount());
        Assert.Equal(
            ["配置数据错误:ChannelPush_XQB;", "Failed:metaRawContext.GetMetaItemSet name:ChannelPush_XQB;",
                "配置表错了，快点喊策划:ChannelPush_XQB;", "Failed Post:metaRawContext.GetMetaItemSet name:ChannelPush_XQB;"],
            ClientConfig.cacheMetaErrors.Select(error => error.Split('\n')[0]));
    }

    [Fact]
    public void A_damaged_container_leaves_the_last_good_tables()
    {
        using var content = new GameContent();
        MetaManager.StartParseMeta(GameContent.Tables);
        var hall = BuildingMeta.GetMeta("10001", 1);
        byte[] whole = GameContent.Tables;
        int sheets = 4 + BitConverter.ToInt32(whole);
        byte[][] damaged =
        [
            [], whole[..3], whole[..(whole.Length / 2)], whole[..^1],
            Change(whole, 0, int.MaxValue), // the length of the values
            Change(whole, sheets, int.MaxValue), // the number of sheets
        ];
        foreach (byte[] container in damaged)
        {
            ClientConfig.metaParseFinished = false;
            long before = GC.GetAllocatedBytesForCurrentThread();
            Assert.ThrowsAny<Exception>(() => MetaManager.StartParseMeta(container));
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 10_000_000);
            Assert.Same(hall, BuildingMeta.GetMeta("10001", 1));
            Assert.Empty(ClientConfig.cacheMetaErrors); // the caller receives the error and collects it
            Assert.False(ClientConfig.metaParseFinished);
        }
    }

    [Fact]
    public void A_damaged_sheet_costs_its_own_table_only()
    {
        using var content = new GameContent();
        MetaManager.StartParseMeta(GameContent.Tables);
        int zombies = ZombieMeta.GetMetaTotalCount();
        byte[] whole = Pack(_ => true, ("ChannelPush_XQB", "id\n77"), ("Zombie", "id\n1"));
        int idCell = whole.AsSpan().LastIndexOf("\u0006Zombie"u8) + 7 + 5 + 16;

        MetaManager.StartParseMeta(Change(whole, idCell, 0x1FFFFFFF)); // refers to nothing

        Assert.Contains(ClientConfig.cacheMetaErrors, error => error.Contains("sheet Zombie, byte"));
        Assert.Equal(zombies, ZombieMeta.GetMetaTotalCount());
        Assert.Equal(["77"], ChannelPush_XQBMeta.array.Select(push => push.id));
        Assert.True(ClientConfig.metaParseFinished);
    }

    private static byte[] Change(byte[] bytes, int at, int value)
    {
        byte[] changed = [.. bytes];
        BitConverter.GetBytes(value).CopyTo(changed, at);
        return changed;
    }

    /// <summary>Packs the game's tables. The delegates leave out or replace some of them.</summary>
    private static byte[] Pack(Func<string, bool> keep, params (string Name, string Rows)[] others)
    {
        var sheets = new GameData(GameContent.Folder).Tables.Where(table => keep(table.Key)).ToDictionary(table => table.Key, table => table.Value.ToCells());
        foreach (var (name, cells) in Tables.Cells(others)) sheets[name] = cells;
        var stream = new MemoryStream();
        ConfigFormatter.SerializeMeta(stream, sheets, null);
        return stream.ToArray();
    }
}
