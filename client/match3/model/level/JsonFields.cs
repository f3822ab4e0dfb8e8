/*
 * Converts between JSON text and the public fields of an object by reflection. Overwrite fills an
 * existing object through ReadInto and Read, which call each other for nested objects and lists;
 * Write walks the same fields in the other direction. Both get their fields from FieldsOf, so
 * reading and writing agree on names and on what is ignored. A value of the wrong kind ends in a
 * FormatException that names the path to it.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Cinderhold;

/// <summary>
/// Reads and writes plain objects field by field. The keys are the field names, enumerations are stored as numbers, and fields that
/// are missing in the text keep their values.
/// </summary>
public static class JsonFields
{
    private static readonly JsonDocumentOptions _lenient =
        new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    /// <summary>
    /// The relaxed encoder keeps apostrophes and non-Latin letters readable instead of writing them
    /// as escape codes. Its output is not escaped for use inside HTML.
    /// </summary>
    private static readonly JsonWriterOptions _indented =
        new() { Indented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>
    /// Fields are set one after another, so if a value is rejected, the fields before it have
    /// already changed.
    /// </summary>
    public static void Overwrite(object record, string json)
    {
        using var document = JsonDocument.Parse(json, _lenient);
        if (document.RootElement.ValueKind != JsonValueKind.Object)
            throw new FormatException($"expected an object, got {document.RootElement.ValueKind}");
        ReadInto(record, document.RootElement, "");
    }

    public static string Write(object record)
    {
        using var stream = new System.IO.MemoryStream();
        // The writer must be disposed before the stream is read, since only then is its buffered
        // text flushed into the stream.
        using (var writer = new Utf8JsonWriter(stream, _indented)) Write(writer, record.GetType(), record);
        return Encoding.UTF8.GetString(stream.ToArray());
    }

    /// <summary>
    /// Reflection promises no order of fields. Sorting by metadata token gives a stable order, so
    /// saving the same object twice gives the same text.
    /// </summary>
    private static IEnumerable<FieldInfo> FieldsOf(Type type) =>
        type.GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Where(field => !field.IsDefined(typeof(JsonIgnoreAttribute)))
            .OrderBy(field => field.MetadataToken);

    private static void ReadInto(object record, JsonElement source, string where)
    {
        // The loop runs over the fields and not over the keys, so unknown keys are skipped without
        // an error. Names must match in case. The trim removes the leading dot at the top level:
        // ".width" becomes "width".
        foreach (var field in FieldsOf(record.GetType()))
            if (source.TryGetProperty(field.Name, out var value))
                field.SetValue(record, Read(field.FieldType, field.GetValue(record), value, $"{where}.{field.Name}".TrimStart('.')));
    }

    /// <summary>
    /// The declared type decides how a value is read. For null, a text becomes empty, a number,
    /// bool or enumeration is rejected, and an object or list returns old.
    /// </summary>
    private static object? Read(Type type, object? old, JsonElement value, string where)
    {
        if (type == typeof(string)) return Expect(value, where, "a text", JsonValueKind.String, JsonValueKind.Null).GetString() ?? "";
        if (type == typeof(bool)) return Expect(value, where, "true or false", JsonValueKind.True, JsonValueKind.False).GetBoolean();
        if (type == typeof(int)) return Int(value, where);
        if (type.IsEnum)
            return value.ValueKind == JsonValueKind.String ? Member(type, value.GetString()!, where) : Enum.ToObject(type, Int(value, where));

        // A generic type is taken for a list of its first type argument, so it needs a constructor
        // that accepts an array of such items, as List has.
        var item = type.IsArray ? type.GetElementType() : type.IsGenericType ? type.GetGenericArguments()[0] : null;
        if (value.ValueKind == JsonValueKind.Null) return old;
        if (item == null)
        {
            // An existing object is filled in place, so fields missing in a nested object keep
            // their values too. A new one needs a parameterless constructor.
            object record = old ?? Activator.CreateInstance(type)!;
            ReadInto(record, Expect(value, where, "an object", JsonValueKind.Object), where);
            return record;
        }

        Expect(value, where, "a list", JsonValueKind.Array);
        var items = Array.CreateInstance(item, value.GetArrayLength());
        for (int i = 0; i < items.Length; i++) items.SetValue(Item(item, value[i], $"{where}[{i}]"), i);
        // The variable has the type Array, so it is passed as a single constructor argument. As an
        // object[], its entries would be spread over the parameters.
        return type.IsArray ? items : Activator.CreateInstance(type, items);
    }

    // A field that is null keeps its value, but an entry of a list has none.
    private static object Item(Type type, JsonElement value, string where) =>
        Read(type, null, value, where) ?? throw new FormatException($"{where}: expected an object, got null");

    // Level files that were written by hand contain the member's name instead of its number.
    private static object Member(Type type, string name, string where) =>
        Enum.IsDefined(type, name)
            ? Enum.Parse(type, name)
            : throw new FormatException($"{where}: expected the name of a {type.Name}, got '{name}'");

    /// <summary>
    /// Rejects fractions and numbers beyond the range of int, such as 1.5 or 3000000000.
    /// </summary>
    private static int Int(JsonElement value, string where) =>
        Expect(value, where, "a whole number", JsonValueKind.Number).TryGetInt32(out int number)
            ? number
            : throw new FormatException($"{where}: expected a whole number, got {value.GetRawText()}");

    private static JsonElement Expect(JsonElement value, string where, string expected, params ReadOnlySpan<JsonValueKind> kinds) =>
        kinds.Contains(value.ValueKind) ? value : throw new FormatException($"{where}: expected {expected}, got {value.GetRawText()}");

    private static void Write(Utf8JsonWriter writer, Type type, object? value)
    {
        // Text must be tested before IEnumerable, because a string is also a sequence of
        // characters. A null text is written as "" and a null list as [], so they come back empty
        // and not null.
        if (type == typeof(string)) writer.WriteStringValue((string?)value ?? "");
        else if (type == typeof(bool)) writer.WriteBooleanValue((bool)value!);
        else if (type == typeof(int) || type.IsEnum) writer.WriteNumberValue(Convert.ToInt64(value));
        else if (typeof(IEnumerable).IsAssignableFrom(type))
        {
            var item = type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0];
            writer.WriteStartArray();
            foreach (object? entry in (IEnumerable?)value ?? Array.Empty<object>()) Write(writer, item, entry);
            writer.WriteEndArray();
        }
        else if (value == null) writer.WriteNullValue();
        else
        {
            writer.WriteStartObject();
            foreach (var field in FieldsOf(type))
            {
                writer.WritePropertyName(field.Name);
                Write(writer, field.FieldType, field.GetValue(value));
            }
            writer.WriteEndObject();
        }
    }
}
