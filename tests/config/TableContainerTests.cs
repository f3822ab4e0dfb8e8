/*
 * Tests the binary container for tables, from writing with ConfigFormatter.SerializeMeta to
 * reading cells through a sheet's cursor. The helper class Tables turns short texts into
 * containers, and ToText turns sheets back into such texts for comparison. The tests cover how
 * cell and column types are chosen, how values convert when read, how cursor and lookup by id
 * behave, and how damaged bytes are met.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Selvane.Config;
using Xunit;

namespace Cinderhold.Tests.Config;

public class TableContainerTests
{
    [Fact]
    public void Every_cell_comes_back_as_its_text()
    {
        // The cells are picked to lose something if stored carelessly: 007 and 1.50 would lose
        // digits as numbers, 4294967296 does not fit an int, and the empty name in row 3 must stay
        // different from the missing cells written as '-'.
        string rows = "id\tuserId\tname\tn\n1\t42\tRat\t7\n2\t-\t老鼠\t-5\n3\t007\t\t4294967296\n4\tx\t1.50\t0.5\n5\ty\t-\t3.14159265";
        string big = "id\ttext\n" + string.Join('\n', Enumerable.Range(0, 4000).Select(i => $"{i}\tline {i % 97}"));
        var container = ConfigFormatter.DeserializeMeta(Tables.Pack(("Small", rows), ("Big", big)));

        Assert.Equal(["Small", "Big"], container.GetAllMetaNames());
        Assert.Equal(rows, ToText(container.GetMetaItemSet("Small", false)!));
        Assert.Equal(big, ToText(container.GetMetaItemSet("Big", false)!)); // long enough to be packed
        // A sheet is made once per container; a later request gets the same object even if it asks
        // for the other mode. Its cursor is therefore shared too.
        Assert.Same(container.GetMetaItemSet("Big", false), container.GetMetaItemSet("Big", true));
        Assert.Null(container.GetMetaItemSet("None", false));
    }

    [Theory]
    [InlineData("1", 0)] // 16 bytes of header, 8 bytes for each of 2558 rows
    [InlineData("1\t2", 1)]
    public void Only_sheets_above_20480_bytes_are_packed(string lastRow, int flag)
    {
        // With lastRow '1' the sheet has 16 + 8 * 2558 = 20480 bytes, exactly the limit, and stays
        // unpacked. A second cell in the last row takes it over.
        byte[] bytes = Tables.Pack(("S", "a\tb\n" + string.Concat(Enumerable.Repeat("1\n", 2557)) + lastRow));
        // The first int is the distance from its own end to the records, hence the 4 added to it.
        // The flag lies six bytes into the first record.
        int records = 4 + BitConverter.ToInt32(bytes);
        Assert.Equal(flag, bytes[records + 4 + 2]);
    }

    /// <summary>
    /// The codes are 0 for text, 1 int, 2 long, 3 float and 4 double, and the smallest type that
    /// gives back the same text wins. 007 would come back as 7, so it stays text; 3.14159265 has
    /// too many digits for a float and becomes a double.
    /// </summary>
    [Theory]
    [InlineData("7", 1)]
    [InlineData("-3", 1)]
    [InlineData("4294967296", 2)]
    [InlineData("0.5", 3)]
    [InlineData("3.14159265", 4)]
    [InlineData("007", 0)]
    [InlineData("1.50", 0)]
    [InlineData("1e5", 0)]
    [InlineData(" 5", 0)]
    [InlineData("NaN", 0)]
    [InlineData("", 0)]
    public void A_cell_is_a_number_only_when_it_reads_back_the_same(string cell, int type) =>
        Assert.Equal(type, ConfigFormatter.CheckType(cell));

    [Theory]
    [InlineData(1, "2.5", null)] // a conflict between the table and the scripts
    [InlineData(3, "4294967296", null)]
    [InlineData(3, "7", "FLOAT")]
    [InlineData(2, "7", "LONG")]
    [InlineData(4, "7", "DOUBLE")]
    [InlineData(0, "7", "STRING")]
    [InlineData(7, "7", "")]
    public void A_declared_type_is_stored_or_refused(int declared, string cell, string? stored)
    {
        // The outer key is the sheet, the inner one the column.
        var types = new Dictionary<string, Dictionary<string, int>> { ["S"] = new() { ["n"] = declared } };
        // A null in the case means that packing must refuse the cell, as with 2.5 in a column
        // declared as int.
        if (stored == null)
        {
            var fault = Assert.Throws<MetaTypeConflictException>(() => Tables.Pack(types, ("S", "n\n" + cell)));
            Assert.Equal("Error: n type conflict with script and excel", fault.Message);
            return;
        }
        var found = ConfigFormatter.DeserializeMeta(Tables.Pack(types, ("S", "n\n" + cell))).GetMetaItemSet("S", false)!.GetAllPropertyNameAndType();
        // The stored type is an index into these names. The unknown type 7 leaves the column out
        // of the list, which shows here as an empty text.
        Assert.Equal(stored, found.Count == 0 ? "" : ((string[])["STRING", "INT", "LONG", "FLOAT", "DOUBLE"])[found["n"]]);
    }

    /// <summary>
    /// A column widens until all its cells fit: a float and a long together need a double, and one
    /// word makes the whole column text. Missing cells have no say, so a column with nothing else
    /// has no type, written here as -1.
    /// </summary>
    [Theory]
    [InlineData("5\n0.5", 3)]
    [InlineData("5\n4294967296", 2)]
    [InlineData("0.5\n4294967296", 4)]
    [InlineData("0.5\n-\n5\n3.14159265", 4)]
    [InlineData("5\nword", 0)]
    [InlineData("-", -1)]
    public void A_column_has_the_type_that_holds_all_its_cells(string cells, int expected)
    {
        var sheet = Tables.Sheet("n\n" + cells);
        Assert.Equal(expected, sheet.GetAllPropertyNameAndType().TryGetValue("n", out byte type) ? type : -1);
        Assert.True(sheet.MoveNext()); // reading the column types does not move the cursor
    }

    /// <summary>
    /// Text is parsed as the wanted type and gives the default if that fails, so 12.50, kept as
    /// text, is no int. A stored number is converted instead, which cuts 2.9 to 2 and -2.9 to -2.
    /// As 2.9 is stored as a float, reading it as a double shows the float's rounding.
    /// </summary>
    [Theory]
    [InlineData("12", "12", 12, 12L, 12f, 12d)]
    [InlineData("012", "012", 12, 12L, 12f, 12d)]
    [InlineData("12.50", "12.50", -1, -1L, 12.5f, 12.5d)]
    [InlineData("word", "word", -1, -1L, -1f, -1d)]
    [InlineData("", "", -1, -1L, -1f, -1d)]
    [InlineData("-", "none", -1, -1L, -1f, -1d)]
    [InlineData("2.9", "2.9", 2, 2L, 2.9f, (double)2.9f)]
    [InlineData("-2.9", "-2.9", -2, -2L, -2.9f, (double)-2.9f)]
    [InlineData("0.123456789", "0.123456789", 0, 0L, 0.123456789f, 0.123456789)]
    public void A_cell_is_read_as_what_the_caller_wants(string cell, string text, int i, long l, float f, double d)
    {
        var row = Tables.FirstRow("n\n" + cell);
        Assert.Equal(text, row.ReadString("n", "none"));
        Assert.Equal((i, l, f, d), (row.ReadInt("n", -1), row.ReadLong("n", -1), row.ReadFloat("n", -1), row.ReadDouble("n", -1)));
        Assert.Equal((9, null), (row.ReadInt("other", 9), row.ReadString("other")));
    }

    [Fact]
    public void A_long_that_is_no_int_is_an_error_for_who_wants_an_int()
    {
        // This is one more than the largest int. It must throw and not quietly return the default.
        var row = Tables.FirstRow("n\n2147483648");
        Assert.Throws<OverflowException>(() => row.ReadInt("n"));
        Assert.Equal(2147483648, row.ReadLong("n"));
    }

    [Fact]
    public void Columns_may_be_read_in_another_order_in_each_row()
    {
        // Each row is read in a different column order, so a reader that remembers where it found
        // the last column must also find its way back to an earlier one.
        var sheet = Tables.Sheet("a\tb\tc\n1\t2\t3\n4\t5\t6\n7\t8");
        sheet.MoveNext();
        Assert.Equal((1, 2, 3), (sheet.Current.ReadInt("a"), sheet.Current.ReadInt("b"), sheet.Current.ReadInt("c")));
        sheet.MoveNext();
        Assert.Equal((6, 4, 5), (sheet.Current.ReadInt("c"), sheet.Current.ReadInt("a"), sheet.Current.ReadInt("b")));
        sheet.MoveNext(); // this row ends early
        Assert.Equal((-1, 7, 8), (sheet.Current.ReadInt("c", -1), sheet.Current.ReadInt("a"), sheet.Current.ReadInt("b")));
        Assert.False(sheet.Current.ContainsKey("c"));
        Assert.Equal(["a", "b"], sheet.Current.AllToDictionary().Keys);
    }

    [Fact]
    public void Rows_are_found_by_id_only_in_delay_mode()
    {
        var sheet = Tables.Sheet("id\tn\na\t1\nb\t2", delayMode: true);
        Assert.True(sheet.HasMetaProps("a"));
        Assert.Null(sheet.GetMetaPropsById("c"));
        var row = sheet.GetMetaPropsById("b")!;
        Assert.Equal(2, row.ReadInt("n"));
        // The sheet has a single row object that each lookup points at another row. Whoever needs
        // values of two rows must read the first before asking for the second.
        Assert.Same(row, sheet.GetMetaPropsById("a"));
        Assert.Equal(1, row.ReadInt("n"));

        var plain = Tables.Sheet("id\na");
        Assert.Equal("请在delayMode下调用", Assert.Throws<InvalidOperationException>(() => plain.HasMetaProps("a")).Message);
        Assert.Equal("请使用delayMode获取此对象", Assert.Throws<InvalidOperationException>(() => plain.GetMetaPropsById("a")).Message);
    }

    [Fact]
    public void A_sheet_is_walked_once_until_it_is_reset()
    {
        var sheet = Tables.Sheet("id\na\nb");
        while (sheet.MoveNext()) { }
        // Calling MoveNext again after the end stays false and does not start over.
        Assert.False(sheet.MoveNext());
        sheet.Reset();
        Assert.True(sheet.MoveNext());
        Assert.Equal("a", sheet.Current.ReadString("id"));
        Assert.False(Tables.Sheet("id\tname").MoveNext());
    }

    [Fact]
    public void A_cut_container_gives_an_error_wherever_it_is_cut()
    {
        byte[] whole = Tables.Pack(("A", "id\tn\n1\t2\n3\t4"), ("B", "id\n1"));
        // Every shorter length is tried, including 0. With two sheets the cuts also fall between
        // and inside both of them.
        for (int length = 0; length < whole.Length; length++)
            Assert.ThrowsAny<Exception>(() => ConfigFormatter.DeserializeMeta(whole[..length]));
    }

    [Fact]
    public void A_broken_byte_asks_for_no_memory_and_never_reads_outside()
    {
        byte[] whole = Tables.Pack(("A", "id\tn\n1\t2\n3\t4\n5\t0.5"), ("B", "id\n1"));
        // Allocations are summed over all damaged copies on this thread, so a broken length that
        // is believed and turned into a large array shows up at the end.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < whole.Length; i++)
        {
            // The values are chosen for their bits: nothing, the smallest count, all bits but the
            // top one, the top one alone, and all.
            foreach (byte value in (byte[])[0, 1, 0x7F, 0x80, 0xFF])
            {
                byte[] broken = [.. whole];
                broken[i] = value;
                try
                {
                    var container = ConfigFormatter.DeserializeMeta(broken);
                    // Many damaged containers still open, so every cell is read too; a bad offset
                    // may only matter there.
                    foreach (string name in container.GetAllMetaNames()) ToText(container.GetMetaItemSet(name, false)!);
                }
                catch (Exception fault) when (fault is not OutOfMemoryException and not AccessViolationException)
                {
                }
            }
        }
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100_000_000);
    }

    /// <summary>
    /// Each byte carries seven bits, lowest first, and its top bit says that another follows: AC 02
    /// is 0x2C + 2 * 128 = 300. Five bytes are enough for 32 bits, so a fifth byte that announces a
    /// sixth is an error.
    /// </summary>
    [Theory]
    [InlineData("80 80 80 80 00", 0)]
    [InlineData("FF FF FF FF 0F", -1)]
    [InlineData("AC 02", 300)]
    [InlineData("80 80 80 80 80 00", null)]
    public void Packed_integers_have_five_bytes_at_most(string hex, int? expected)
    {
        byte[] bytes = Convert.FromHexString(hex.Replace(" ", ""));
        int position = 0;
        if (expected is { } value)
        {
            Assert.Equal(value, ConfigFormatUtil.Read7BitEncodedInt(bytes, ref position));
            Assert.Equal(bytes.Length, position);
            // The reader for streams must agree with the one for arrays.
            Assert.Equal(value, ConfigFormatUtil.Read7BitEncodedInt(new BinaryReader(new MemoryStream(bytes))));
        }
        else
        {
            Assert.Equal("Format_Bad7BitInt32", Assert.Throws<FormatException>(() => ConfigFormatUtil.Read7BitEncodedInt(bytes, ref position)).Message);
        }
    }

    /// <summary>
    /// Writes a sheet in the notation that Tables reads. It starts at the cursor and leaves it at
    /// the end, so a sheet that was already walked gives only its header unless it is reset.
    /// </summary>
    private static string ToText(IMetaItemSet sheet)
    {
        var lines = new List<string> { string.Join('\t', sheet.PropNames) };
        while (sheet.MoveNext()) lines.Add(string.Join('\t', sheet.PropNames.Select(name => sheet.Current.ReadString(name, "-"))));
        return string.Join('\n', lines);
    }
}
