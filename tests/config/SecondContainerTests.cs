using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Text;
using System.Threading;
using Selvane.Config;
using Xunit;

namespace Cinderhold.Tests.Config;

public class SecondContainerTests
{
    private const string Rows =
        "name\tid\tcount\trate\tempty\tmixed\tsome\n" +
        "Rat\t42\t3\t2.5\t-\t1\t7\n" +
        "\t43\t0\t3.5\t-\t1.50\t-\n" +
        "Crow\t44\t5000000000\t0\t-\tx\t9\n" +
        "Owl\t42\t1\t1\t-\ty\t1"; // takes the place of the rat

    [Fact]
    public void A_sheet_comes_back_without_its_defaults()
    {
        var sheet = ConfigFormatterV2.DeserializeMeta(Pack(("Animals", Rows))).GetMetaItemSet("Animals");
        Assert.Equal(["id", "name", "count", "rate", "mixed", "some"], sheet.PropNames);
        Assert.Equal([1, 0, 2, 3, 0, 0], sheet.GetAllPropertyNameAndType().Values.Select(type => (int)type));
        Assert.Equal(["42", "43", "44"], sheet.Rows().Select(row => row.ReadString("id")));

        var (owl, rat, crow) = (sheet.GetMetaPropsById("42"), sheet.GetMetaPropsById("43"), sheet.GetMetaPropsById("44"));
        Assert.Equal(("Owl", 42, 1L), (owl.ReadString("name"), owl.ReadInt("id"), owl.ReadLong("count")));
        Assert.Equal(("0", 9, "none", ""), (rat.ReadString("count"), rat.ReadInt("count", 9), rat.ReadString("name", "none"), rat.ReadString("other")));
        Assert.Equal((4, "3.5", "1.50"), (rat.ReadInt("rate"), rat.ReadString("rate"), rat.ReadString("mixed"))); // ties go to the even number
        Assert.Equal((false, true), (rat.ContainsKey("count"), rat.ContainsKey("id")));
        Assert.Equal(["id", "rate", "mixed"], rat.AllToDictionary().Keys);
        Assert.Throws<FormatException>(() => crow.ReadInt("mixed"));
        Assert.Throws<OverflowException>(() => crow.ReadInt("count"));
        Assert.Throws<KeyNotFoundException>(() => sheet.GetMetaPropsById("1"));
    }

    [Fact]
    public void Records_keep_their_rows()
    {
        var sheet = ConfigFormatterV2.DeserializeMeta(Pack(("Zombie", "id\ttype\tasset\n1\t2\tWalker"))).GetMetaItemSet("Zombie");
        ZombieMeta.Init();
        ZombieMeta.GenerateMeta(sheet, false);
        Assert.Equal(("Walker", 2), (ZombieMeta.Get(1)!.ReadByKey("asset"), ZombieMeta.Get(1)!.type));
        ZombieMeta.Init();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(30)]
    public void Workers_read_all_sheets_and_call_back_once(int sheets)
    {
        byte[] packed = Pack([.. Enumerable.Range(0, sheets)
            .Select(i => ($"S{i}", "id\tn\n" + string.Join('\n', Enumerable.Range(0, 50).Select(n => $"{n}\t{n * i}"))))]);
        using var done = new ManualResetEventSlim();
        MetaRawContextV2? context = null;
        int calls = 0;
        ConfigFormatterV2.DeserializeMetaThread(packed, result =>
        {
            (context, calls) = (result, calls + 1);
            done.Set();
        });
        Assert.True(done.Wait(TimeSpan.FromSeconds(20)));
        Assert.Equal((sheets, 1), (context!.GetAllMetaNames().Count, calls));
        for (int i = 1; i < sheets; i++) Assert.Equal(7 * i, context.GetMetaItemSet($"S{i}").GetMetaPropsById("7").ReadInt("n"));
    }

    [Fact]
    public void A_sheet_that_a_worker_cannot_read_is_reported_and_missing()
    {
        byte[] payload = Unpack(Pack(("A", "id\n1"), ("B", "id\n1"), ("C", "id\n1")));
        int place = payload.AsSpan().IndexOf("\u0001B"u8); // its name; the number of columns follows
        payload[place + 2] = 0xFF;
        using var done = new ManualResetEventSlim();
        MetaRawContextV2? context = null;
        ConfigFormatterV2.DeserializeMetaThreadWithUncompressData(true, payload, result =>
        {
            context = result;
            done.Set();
        });
        Assert.True(done.Wait(TimeSpan.FromSeconds(20)));
        Assert.Equal(["A", "C"], context!.GetAllMetaNames().Order());
        Assert.Contains("columns", Assert.Single(ClientConfig.cacheMetaErrors));
        ClientConfig.cacheMetaErrors.Clear();
    }

    [Fact]
    public void Rows_are_handed_out_one_by_one_and_other_sheets_skipped()
    {
        var rows = new List<string>();
        var handlers = new Dictionary<string, Action<MetaKeyValueCollectionV2>> { ["B"] = row => rows.Add(row.id + row.ReadString("n")) };
        var context = ConfigFormatterV2.DeserializeV3(Unpack(Pack(("A", "id\tn\n1\ta"), ("B", "id\tn\n1\tb\n2\tc"), ("C", "id\n1"))), handlers);
        Assert.Equal(["1b", "2c"], rows);
        Assert.Empty(context.GetAllMetaNames());
    }

    [Fact]
    public void Threads_write_what_one_pass_writes()
    {
        var context = ConfigFormatterV2.DeserializeMeta(Pack(("A", "id\tn\n1\ta"), ("B", "id\tn\n1\tb"), ("C", "id\tn\n1\tc")));
        var written = new MetaRawContextV2();
        written.ExportPrepare();
        foreach (string name in context.GetAllMetaNames()) written.AddMeta(name, context.GetMetaItemSet(name));
        using var done = new ManualResetEventSlim();
        var payload = new MemoryStream();
        written.SerializeThread(new BinaryWriter(payload), done.Set);
        Assert.True(done.Wait(TimeSpan.FromSeconds(20)));

        var back = ConfigFormatterV2.DeserializeMetaThreadWithUncompressData(false, payload.ToArray(), null)!;
        Assert.Equal(["A a", "B b", "C c"],
            back.GetAllMetaNames().Order().Select(name => $"{name} {back.GetMetaItemSet(name).GetMetaPropsById("1").ReadString("n")}"));
    }

    [Fact]
    public void A_short_pack_leaves_zeros_and_a_huge_one_is_refused()
    {
        byte[] packed = Pack(("A", "id\n1"));
        byte[] payload = Unpack(packed);
        BitConverter.GetBytes(payload.Length + 100).CopyTo(packed, 5);
        Assert.Equal("1", ConfigFormatterV2.DeserializeMeta(packed).GetMetaItemSet("A").GetMetaPropsById("1").ReadString("id"));
        BitConverter.GetBytes(int.MaxValue).CopyTo(packed, 5);
        Assert.Throws<InvalidDataException>(() => ConfigFormatterV2.DeserializeMeta(packed));
    }

    private static byte[] Pack(params (string Name, string Rows)[] sheets)
    {
        var stream = new MemoryStream();
        ConfigFormatterV2.SerializeMeta(stream, Tables.Cells(sheets), null);
        byte[] packed = stream.ToArray();
        Assert.Equal("qvh10", Encoding.ASCII.GetString(packed, 0, 5));
        return packed;
    }

    private static byte[] Unpack(byte[] container)
    {
        using var gzip = new GZipStream(new MemoryStream(container, 9, container.Length - 9), CompressionMode.Decompress);
        var payload = new MemoryStream();
        gzip.CopyTo(payload);
        return payload.ToArray();
    }
}

internal static class SheetRows
{
    public static IEnumerable<IMetaKeyValueCollection> Rows(this IMetaItemSet sheet)
    {
        for (sheet.Reset(); sheet.MoveNext();) yield return sheet.Current;
    }
}
