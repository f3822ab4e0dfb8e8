using System;
using System.Collections.Generic;
using System.Text;
using System.Text.Json;

namespace Cinderhold.Packer;

/// <summary>Reads JSON with comments and trailing commas, and stores the line of each value.</summary>
public static class NodeReader
{
    private static readonly JsonReaderOptions _options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public static Node Read(string file, ReadOnlySpan<byte> json)
    {
        if (json.StartsWith("\uFEFF"u8)) json = json[3..];
        var lines = new Lines(file, json);
        var reader = new Utf8JsonReader(json, _options);
        try
        {
            reader.Read();
            var node = Read(ref reader, lines);
            reader.Read(); // throws if anything follows
            return node;
        }
        catch (JsonException exception)
        {
            string message = exception.Message.Split(" LineNumber:")[0];
            throw new FaultException(new(file, (int)(exception.LineNumber ?? 0) + 1), message);
        }
    }

    private static Node Read(ref Utf8JsonReader reader, Lines lines)
    {
        var place = lines.At(reader.TokenStartIndex);
        switch (reader.TokenType)
        {
            case JsonTokenType.StartArray:
                var items = new List<Node>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) items.Add(Read(ref reader, lines));
                return new Node(place, NodeKind.List, "") { Items = items };
            case JsonTokenType.StartObject:
                var members = new List<(string, Node)>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    string key = reader.GetString()!;
                    if (members.Exists(member => member.Item1 == key)) throw new FaultException(lines.At(reader.TokenStartIndex), $"\"{key}\" is here twice");
                    reader.Read();
                    members.Add((key, Read(ref reader, lines)));
                }
                return new Node(place, NodeKind.Object, "") { Members = members };
            case JsonTokenType.String: return new Node(place, NodeKind.Text, reader.GetString()!);
            case JsonTokenType.Number: return new Node(place, NodeKind.Number, Encoding.UTF8.GetString(reader.ValueSpan));
            case JsonTokenType.True or JsonTokenType.False: return new Node(place, NodeKind.Bool, reader.TokenType == JsonTokenType.True ? "true" : "false");
            default: return new Node(place, NodeKind.Null, "null");
        }
    }

    private sealed class Lines
    {
        private readonly string _file;
        private readonly List<int> _ends = [];

        public Lines(string file, ReadOnlySpan<byte> text)
        {
            _file = file;
            for (int i = 0; i < text.Length; i++)
                if (text[i] == '\n') _ends.Add(i);
        }

        public Place At(long index)
        {
            int found = _ends.BinarySearch((int)index);
            return new Place(_file, (found < 0 ? ~found : found) + 1);
        }
    }
}
