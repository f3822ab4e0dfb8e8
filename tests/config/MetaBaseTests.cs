using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Config;

public class MetaBaseTests
{
    [Fact]
    public void Records_are_found_by_text_and_by_number()
    {
        using var built = Built.Table<ZombieMeta>("id\ttype\tasset\n7\t1\tWalker\n007\t2\tRunner");
        Assert.Same(ZombieMeta.Get("7"), ZombieMeta.Get(7));
        Assert.Equal("Runner", ZombieMeta.GetMeta("007")!.asset);
        Assert.Equal(["7", "007"], ZombieMeta.array.Select(zombie => zombie.id));
        Assert.Equal((true, false, 2), (ZombieMeta.HasMeta("7"), ZombieMeta.HasMeta("8"), ZombieMeta.GetMetaTotalCount()));
    }

    [Fact]
    public void Only_a_missing_id_is_worth_a_log_entry()
    {
        using var built = Built.Table<ZombieMeta>("id\n7");
        var lines = new List<string>();
        void Listen(string line, string stack, LogKind kind) => lines.Add(line);
        Log.Written += Listen;
        try
        {
            Assert.Null(ZombieMeta.Get("8"));
            Assert.Empty(lines);
            Assert.Null(ZombieMeta.Get(""));
            Assert.Equal(2, lines.Count(line => line.Contains(" Trying to read is null or empty id from Meta [ZombieMeta]  ")));
        }
        finally
        {
            Log.Written -= Listen;
        }
    }

    [Fact]
    public void The_first_of_two_rows_with_one_id_stays()
    {
        using var built = Built.Table<ZombieMeta>("id\tasset\n1\ta\n2\tb\n1\tc");
        Assert.Equal(["a", "b"], ZombieMeta.array.Select(zombie => zombie.asset));
        Assert.Equal(["Cinderhold.ZombieMeta meta id 1 duplicated!找策划,id重复了"], ClientConfig.cacheMetaErrors);
    }

    [Fact]
    public void A_new_parse_replaces_the_records()
    {
        using var built = Built.Table<ZombieMeta>("id\n1\n2");
        Assert.Equal(2, ZombieMeta.array.Count);
        var sheet = Tables.Sheet("id\n3");
        ZombieMeta.Init();
        Assert.Empty(ZombieMeta.array);
        ZombieMeta.GenerateMeta(sheet, false);
        Assert.Equal(["3"], ZombieMeta.array.Select(zombie => zombie.id));
    }

    [Fact]
    public void A_broken_row_keeps_the_records_before_it()
    {
        using var built = Built.Table<ZombieMeta>("id");
        var sheet = Tables.Sheet("id\tdes\n1\ta\nword\tb\n3\tc");
        ChannelPush_XQBMeta.Init();
        Assert.Throws<FormatException>(() => ChannelPush_XQBMeta.GenerateMeta(sheet, false));
        Assert.Equal(["1"], ChannelPush_XQBMeta.array.Select(push => push.id));
        Assert.Throws<KeyNotFoundException>(() => ChannelPush_XQBMeta.GenerateMeta(sheet, false));
        ChannelPush_XQBMeta.Init();
    }
}
