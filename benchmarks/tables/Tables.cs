/*
 * Makes 100,000 building rows in memory, writes them once as JSON and once as a packed container,
 * and times how long a full read of each takes. Both readers fold all ten cells of a row into one
 * sum, so no column can go unread, and unequal sums stop the run before anything is timed. The
 * container is then loaded into ZombieMeta, whose look-ups must not allocate. ZombieMeta is
 * static, so Init runs before the rows go in and again at the end.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text.Json;
using Selvane.Config;

namespace Cinderhold.Benchmarks;

/// <summary>Compares reading all cells of the packed tables with reading the same rows from JSON.</summary>
public sealed class Tables : Bench
{
    private const int Rows = 100_000;

    public override string About => "100,000 rows of 10 columns: packed container to every cell, against System.Text.Json";

    public override void Run()
    {
        Building[] rows = [.. MakeRows()];
        byte[] json = JsonSerializer.SerializeToUtf8Bytes(rows), container = Pack(rows);
        if (ReadContainer(container) != ReadJson(json)) throw new InvalidDataException("the two readers disagree about the cells");
        // The JSON time is divided by the container's, so 80 ms against 10 ms would give 8, the
        // least that is accepted.
        AtLeast("rows read, times as fast as JSON", BestSeconds(() => ReadJson(json), 15) / BestSeconds(() => ReadContainer(container), 15), 8);

        ZombieMeta.Init();
        ZombieMeta.GenerateMeta(ConfigFormatter.DeserializeMeta(container).GetMetaItemSet("Building", false)!, false);
        AtMost("memory of 1,000 look-ups by number", Bytes(static () => { for (int id = 10000; id < 11000; id++) ZombieMeta.Get(id); }), 0, " B");
        ZombieMeta.Init();
    }

    // The class has plain properties, which the JSON reader fills fastest.
    private sealed class Building
    {
        public string id { get; set; } = "";
        public string name { get; set; } = "";
        public int group { get; set; }
        public int level { get; set; }
        public float speed { get; set; }
        /// <summary>
        /// Amounts start at 3,000,000,000, which is above the largest int (2,147,483,647), so this
        /// column needs a long.
        /// </summary>
        public long amount { get; set; }
        public string cost { get; set; } = "";
        public string model { get; set; } = "";
        public int power { get; set; }
        public int workers { get; set; }
    }

    private static IEnumerable<Building> MakeRows()
    {
        // The fixed seed gives the same cells in each run, which keeps the timings comparable.
        var random = new Random(1);
        for (int i = 0; i < Rows; i++)
        {
            // Each group has 1,000 levels. Row 1,234 gets group 10002, level 234 and id
            // "10002234"; the three-digit level keeps the ids unique.
            int group = 10001 + i / 1000, level = i % 1000;
            yield return new Building
            {
                id = $"{group}{level:D3}",
                name = $"building_{group}",
                group = group,
                level = level,
                speed = random.Next(200) / 10f,
                amount = 3_000_000_000 + random.Next(50) * 1000,
                cost = $"10:{random.Next(100) * 50}|6:{random.Next(10) * 100}",
                model = $"build_{group}_{level / 300}",
                power = random.Next(20_000),
                workers = random.Next(10),
            };
        }
    }

    private static byte[] Pack(Building[] rows)
    {
        // The first row holds the column names by which ReadContainer asks for its cells, so a
        // renamed column must change in both places. The cells below must keep the order of these
        // names.
        string?[][] cells =
        [
            ["id", "name", "group", "level", "speed", "amount", "cost", "model", "power", "workers"],
            .. rows.Select(row => new[]
            {
                row.id, row.name, Text(row.group), Text(row.level), Text(row.speed), Text(row.amount), row.cost, row.model, Text(row.power), Text(row.workers),
            }),
        ];
        var stream = new MemoryStream();
        // Console output is discarded while the container is written, so that nothing printed
        // there mixes with the benchmark's figures.
        var console = Console.Out;
        Console.SetOut(TextWriter.Null);
        ConfigFormatter.SerializeMeta(stream, new Dictionary<string, string?[][]> { ["Building"] = cells }, null);
        Console.SetOut(console);
        return stream.ToArray();
    }

    /// <summary>
    /// The invariant culture writes 12.5 with a point on machines whose own language uses a comma.
    /// </summary>
    private static string Text(IFormattable value) => value.ToString(null, CultureInfo.InvariantCulture);

    private static double ReadContainer(byte[] container)
    {
        double sum = 0;
        using var sheet = ConfigFormatter.DeserializeMeta(container).GetMetaItemSet("Building", false)!;
        while (sheet.MoveNext())
        {
            var row = sheet.Current;
            sum += row.ReadString("id")!.Length + row.ReadString("name")!.Length + row.ReadInt("group") + row.ReadInt("level") + row.ReadFloat("speed")
                + row.ReadLong("amount") + row.ReadString("cost")!.Length + row.ReadString("model")!.Length + row.ReadInt("power") + row.ReadInt("workers");
        }
        return sum;
    }

    private static double ReadJson(byte[] json)
    {
        double sum = 0;
        // The terms stand in the same order as in ReadContainer. From speed on, a row is added up
        // in float, which rounds amounts of 3 billion, so another order could make the exact
        // comparison in Run fail.
        foreach (var row in JsonSerializer.Deserialize<Building[]>(json)!)
            sum += row.id.Length + row.name.Length + row.group + row.level + row.speed + row.amount + row.cost.Length
                + row.model.Length + row.power + row.workers;
        return sum;
    }
}
