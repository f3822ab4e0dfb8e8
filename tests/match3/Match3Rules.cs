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

    public static string Content { get; } = Repository.PathOf("content/match3");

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
}
