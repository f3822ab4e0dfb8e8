using System;
using System.IO;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Serialization;
using ZMatch3;

namespace Cinderhold.Tests.Match3;

/// <summary>
/// Loads the game's tables and match shapes, and sets the seed of the battle. Everything is reset when the object is disposed.
/// </summary>
public sealed class Match3Rules : IDisposable
{
    private static readonly JsonSerializerOptions _byField =
        new() { IncludeFields = true, Converters = { new JsonStringEnumConverter() } };

    public static string Content { get; } = FindContent();

    public Match3Rules(int seed = 1)
    {
        foreach (var table in Directory.GetFiles(Path.Combine(Content, "tables"), "*.json"))
            ZTableManager.Instance.LoadOneTable(Path.GetFileNameWithoutExtension(table), File.ReadAllText(table));

        var patterns = JsonSerializer.Deserialize<ZPatternUtil.PatternSetJson>(
            File.ReadAllText(Path.Combine(Content, "patterns.json")), _byField)!;
        ZPatternUtil.SetPatternSet(patterns.Patterns, patterns.EasyPatterns, patterns.ExtensionPatterns);
        ZEraseConfig.UseDefaults();
        ZEraseRandom.Init(seed);
    }

    public void Dispose()
    {
        ZPatternUtil.SetPatternSet([], [], []);
        ZPatternUtil.ResetStatic();
        ZPatternHelper.ResetStatic();
        ZEraseElement.ResetStatic();
        ZEraseFlow.ResetStatic();
        ZErasePool.ResetStatic();
        ZEraseConfig.ResetStatic();
        ZEraseRandom.ResetStatic();
    }

    private static string FindContent()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Cinderhold.slnx")))
                return Path.Combine(folder.FullName, "content", "match3");
        throw new DirectoryNotFoundException("the tests run outside the house");
    }
}
