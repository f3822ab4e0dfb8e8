using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Serialization;
using GameUpdate;

namespace Cinderhold;

/// <summary>
/// All files of a version that can be downloaded: those that are updated at every start (A), and groups that are downloaded when
/// needed (B and C).
/// </summary>
public class ResList
{
    private static readonly JsonSerializerOptions _options = new() { PropertyNameCaseInsensitive = true };

    public List<ResProperty> ListBundle_A { get; set; } = [];
    public Dictionary<string, List<ResProperty>> DicBundle_B { get; set; } = [];
    public Dictionary<string, List<ResProperty>> DicBundle_C { get; set; } = [];

    /// <summary>The files of B and C by name. Not part of the file; the resource facade fills it.</summary>
    [JsonIgnore] public Dictionary<string, UpdateFileInfo> updateFileInfoDic { get; set; } = [];

    /// <summary>Returns null for an empty text.</summary>
    public static ResList? Parse(string json) => string.IsNullOrWhiteSpace(json) ? null : Mend(JsonSerializer.Deserialize<ResList>(json, _options));
    internal static ResList? Parse(ReadOnlySpan<byte> json) => Mend(JsonSerializer.Deserialize<ResList>(json, _options));

    /// <summary>Replaces null values by the defaults.</summary>
    private static ResList? Mend(ResList? list)
    {
        if (list == null) return null;
        list.ListBundle_A = Present(list.ListBundle_A);
        list.DicBundle_B = Present(list.DicBundle_B);
        list.DicBundle_C = Present(list.DicBundle_C);
        return list;
    }

    private static List<ResProperty> Present(List<ResProperty>? entries) => entries?.FindAll(entry => entry is { Name.Length: > 0 }) ?? [];
    private static Dictionary<string, List<ResProperty>> Present(Dictionary<string, List<ResProperty>>? groups) =>
        groups?.ToDictionary(group => group.Key, group => Present(group.Value)) ?? [];
}
