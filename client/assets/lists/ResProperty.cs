using System;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Cinderhold;

/// <summary>A file of a resource list, with its name, digest and length.</summary>
public class ResProperty
{
    private string _name = "", _md5 = "";
    private long _length;

    public string Name { get => _name; set => _name = value ?? ""; }
    public string Md5 { get => _md5; set => _md5 = value ?? ""; }
    [JsonConverter(typeof(NumberOrNothing))] public long Length { get => _length; set => _length = value; }

    /// <summary>Reads a number that may be null.</summary>
    private sealed class NumberOrNothing : JsonConverter<long>
    {
        public override bool HandleNull => true;
        public override long Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Null ? 0 : reader.GetInt64();
        public override void Write(Utf8JsonWriter writer, long value, JsonSerializerOptions options) => writer.WriteNumberValue(value);
    }
}
