using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Cinderhold;

/// <summary>
/// Reads the match-3 content from the source files in content/match3, without packing it. The packer checks it this way, and tests,
/// benchmarks and scenes use it.
/// </summary>
public sealed class BareContent(string folder)
{
    /// <summary>The table names, in the order of loading.</summary>
    public static readonly string[] TableNames =
        ["m3_element", "m3_swap", "m3_msg", "booster", "audio", "m3_goal", "game_config", "m3_wind_anim"];

    public string Folder { get; } = folder;

    /// <summary>Finds the source folder from which this program was built.</summary>
    public static BareContent Find()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "content", "match3")))
                return new BareContent(Path.Combine(at.FullName, "content", "match3"));
        throw new DirectoryNotFoundException($"There is no content/match3 above {AppContext.BaseDirectory}");
    }

    public string TableFile(string table) => Path.Combine(Folder, "tables", table + ".json");

    public string PatternFile => Path.Combine(Folder, "patterns.json");

    public IEnumerable<string> LevelFiles =>
        Directory.EnumerateFiles(Path.Combine(Folder, "levels"), "*.json").Order(StringComparer.Ordinal);

    /// <summary>Loads the tables and the match templates, and sets the default timing.</summary>
    public BareContent Use()
    {
        foreach (string table in TableNames) ZTableManager.Instance.LoadOneTable(table, File.ReadAllText(TableFile(table)));
        var shapes = ZPatternUtil.PatternSetJson.Parse(File.ReadAllText(PatternFile));
        ZPatternUtil.SetPatternSet(shapes.Patterns, shapes.EasyPatterns, shapes.ExtensionPatterns);
        ZEraseConfig.UseDefaults();
        return this;
    }

    public ZEraseMapData Level(string name) => ReadLevel(Path.Combine(Folder, "levels", name + ".json"));

    public static ZEraseMapData ReadLevel(string file)
    {
        var level = new ZEraseMapData();
        JsonFields.Overwrite(level, File.ReadAllText(file));
        return level;
    }
}
