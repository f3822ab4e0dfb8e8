using System;
using System.Text.Json;

namespace Cinderhold;

/// <summary>Parses the JSON of tables. Comments and trailing commas are allowed, since the tables are written by hand.</summary>
internal static class ZTableJson
{
    private static readonly JsonDocumentOptions _lenient = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
        MaxDepth = int.MaxValue,
    };

    /// <summary>Parses a text. An empty text gives a value of the undefined kind.</summary>
    public static JsonElement Parse(string content)
    {
        content = content.TrimStart('\uFEFF');
        if (string.IsNullOrWhiteSpace(content)) return default;
        using var document = JsonDocument.Parse(content, _lenient);
        return document.RootElement.Clone();
    }

    public static string KindName(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Undefined or JsonValueKind.Null => "NULL",
        JsonValueKind.True or JsonValueKind.False => "BOOL",
        var kind => kind.ToString().ToUpperInvariant(),
    };

    /// <summary>Finds a member by name. If the name occurs several times, the first member is used.</summary>
    public static bool TryGetMember(JsonElement value, string name, out JsonElement member)
    {
        if (value.ValueKind == JsonValueKind.Object)
            foreach (var candidate in value.EnumerateObject())
                if (candidate.NameEquals(name))
                {
                    member = candidate.Value;
                    return true;
                }
        member = default;
        return false;
    }

    /// <summary>Parses the name of an enumeration member, ignoring case. Numbers are not accepted.</summary>
    public static bool TryGetEnum<T>(JsonElement value, out T member) where T : struct, Enum
    {
        member = default;
        return value.ValueKind == JsonValueKind.String
            && Array.Exists(Enum.GetNames<T>(), name => name.Equals(value.GetString(), StringComparison.OrdinalIgnoreCase))
            && Enum.TryParse(value.GetString(), ignoreCase: true, out member);
    }
}
