using System;
using System.Text.Json;

namespace Cinderhold;

/// <summary>Reads the tables' JSON: forgiving about comments and trailing commas, as designers write it by hand.</summary>
internal static class ZTableJson
{
    private static readonly JsonDocumentOptions _lenient = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
        MaxDepth = int.MaxValue,
    };

    /// <summary>The text's value; one without a kind when the text is empty.</summary>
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

    /// <summary>The member of that name, the first one where a name repeats.</summary>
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

    /// <summary>Finds an enumeration's member by its name in any case. A number names no member.</summary>
    public static bool TryGetEnum<T>(JsonElement value, out T member) where T : struct, Enum
    {
        member = default;
        return value.ValueKind == JsonValueKind.String
            && Array.Exists(Enum.GetNames<T>(), name => name.Equals(value.GetString(), StringComparison.OrdinalIgnoreCase))
            && Enum.TryParse(value.GetString(), ignoreCase: true, out member);
    }
}
