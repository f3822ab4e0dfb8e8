using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Cinderhold;

/// <summary>Allows scripts to use members of the JSON reader.</summary>
internal static class JsonBindings
{
    public static void AddTo(BindingList list)
    {
        list.Whole(typeof(JsonNode));
        list.Whole(typeof(JsonObject));
        list.Whole(typeof(JsonArray));
        list.Whole(typeof(JsonValue));
        list.Whole(typeof(JsonElement));
        list.Whole(typeof(JsonValueKind));
        list.Whole(typeof(JsonException));
        list.Whole(typeof(JsonNodeOptions));
        list.Whole(typeof(JsonDocumentOptions));

        // Of the serializer, scripts may use only the overloads that are replaced to read script classes
        list.Only(typeof(JsonSerializer), nameof(JsonSerializer.Deserialize));
        list.Except([.. typeof(JsonSerializer).GetMethods()
            .Where(method => method.Name == nameof(JsonSerializer.Deserialize) && !JsonRedirections.IsReplaced(method))]);
        list.PassOn(typeof(JsonSerializerOptions));

        // Denied: these methods take any object and would serialize all its members
        list.Except([.. new[] { typeof(JsonNode), typeof(JsonArray), typeof(JsonValue) }.SelectMany(type => type.GetMethods())
            .Where(method => method.IsGenericMethod && method.Name is ("Create" or "Add" or "ReplaceWith"))]);
    }
}
