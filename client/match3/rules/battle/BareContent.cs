using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Cinderhold;

/// <summary>
/// The match-3 content as its designers write it, in content/match3: what the packer checks, and what tests, benchmarks
/// and the scenes of a developer play with, without anything being packed first.
/// </summary>
public sealed class BareContent(string folder)
{
    /// <summary>The tables in the order in which they are loaded.</summary>
    public static readonly string[] TableNames =
        ["m3_element", "m3_swap", "m3_msg", "booster", "audio", "m3_goal", "game_config", "m3_wind_anim"];

    public string Folder { get; } = folder;

    /// <summary>The folder of the house that this program was built in.</summary>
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

    /// <summary>Puts the tables and the shapes of matches to use, and the timing that the code was written with.</summary>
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
