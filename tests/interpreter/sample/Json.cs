using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text;

namespace Cinderhold.Sample;

/// <summary>A value of a JSON text.</summary>
public abstract class JsonValue
{
    public virtual JsonValue this[string name] => throw new KeyNotFoundException(name);
    public virtual JsonValue this[int index] => throw new ArgumentOutOfRangeException(nameof(index));
    public virtual int Count => 0;
    protected internal abstract void Write(StringBuilder text, int indent);

    public override string ToString()
    {
        var text = new StringBuilder();
        Write(text, 0);
        return text.ToString();
    }

    public static implicit operator JsonValue(string text) => new JsonText(text);
    public static implicit operator JsonValue(double number) => new JsonNumber(number);
    public static explicit operator double(JsonValue value) => value is JsonNumber number ? number.Value : double.NaN;
}

public sealed class JsonText(string value) : JsonValue
{
    public string Value { get; } = value;

    protected internal override void Write(StringBuilder text, int indent)
    {
        text.Append('"');
        foreach (char c in Value)
        {
            switch (c)
            {
                case '"': text.Append("\\\""); break;
                case '\\': text.Append(@"\\"); break;
                case '\n': text.Append("\\n"); break;
                case < ' ': text.Append("\\u").Append(((int)c).ToString("x4")); break;
                default: text.Append(c); break;
            }
        }
        text.Append('"');
    }
}

public sealed class JsonNumber(double value) : JsonValue
{
    public double Value { get; } = value;
    protected internal override void Write(StringBuilder text, int indent) => text.Append(Value.ToString("R", CultureInfo.InvariantCulture));
}

public sealed class JsonWord(string word) : JsonValue
{
    public static readonly JsonWord True = new("true"), False = new("false"), Null = new("null");
    protected internal override void Write(StringBuilder text, int indent) => text.Append(word);
}

public sealed class JsonArray : JsonValue
{
    private readonly List<JsonValue> _items = [];

    public override int Count => _items.Count;
    public override JsonValue this[int index] => _items[index];
    public void Add(JsonValue item) => _items.Add(item);

    protected internal override void Write(StringBuilder text, int indent)
    {
        text.Append('[');
        for (int i = 0; i < _items.Count; i++)
        {
            if (i > 0) text.Append(", ");
            _items[i].Write(text, indent);
        }
        text.Append(']');
    }
}

public sealed class JsonObject : JsonValue
{
    private readonly SortedDictionary<string, JsonValue> _members = new(StringComparer.Ordinal);

    public override int Count => _members.Count;
    public override JsonValue this[string name] => _members.TryGetValue(name, out var value) ? value : JsonWord.Null;
    public void Add(string name, JsonValue value) => _members[name] = value;

    protected internal override void Write(StringBuilder text, int indent)
    {
        text.Append('{');
        bool first = true;
        foreach (var (name, value) in _members)
        {
            if (!first) text.Append(',');
            first = false;
            text.Append('\n').Append(' ', indent + 2);
            new JsonText(name).Write(text, 0);
            text.Append(": ");
            value.Write(text, indent + 2);
        }
        if (!first) text.Append('\n').Append(' ', indent);
        text.Append('}');
    }
}

public sealed class JsonException(string message, int position) : FormatException($"{message} at {position}")
{
    public int Position => position;
}

public ref struct JsonReader(string text)
{
    private readonly string _text = text;
    private int _at = 0;

    public static JsonValue Parse(string text)
    {
        var reader = new JsonReader(text);
        var value = reader.Value();
        reader.Skip();
        return reader._at == text.Length ? value : throw new JsonException("something is left", reader._at);
    }

    private JsonValue Value()
    {
        Skip();
        if (_at >= _text.Length) throw new JsonException("a value is missing", _at);
        switch (_text[_at])
        {
            case '{':
                {
                    var result = new JsonObject();
                    for (_at++; !Take('}');)
                    {
                        if (result.Count > 0) Expect(',');
                        Skip();
                        string name = Text();
                        Expect(':');
                        result.Add(name, Value());
                    }
                    return result;
                }
            case '[':
                {
                    var result = new JsonArray();
                    for (_at++; !Take(']');)
                    {
                        if (result.Count > 0) Expect(',');
                        result.Add(Value());
                    }
                    return result;
                }
            case '"': return Text();
            case 't': return Word("true", JsonWord.True);
            case 'f': return Word("false", JsonWord.False);
            case 'n': return Word("null", JsonWord.Null);
            default: return Number();
        }
    }

    private JsonValue Word(string word, JsonValue value)
    {
        if (string.CompareOrdinal(_text, _at, word, 0, word.Length) != 0) throw new JsonException($"'{word}' was expected", _at);
        _at += word.Length;
        return value;
    }

    private double Number()
    {
        int start = _at;
        while (_at < _text.Length && (char.IsDigit(_text[_at]) || "+-.eE".Contains(_text[_at]))) _at++;
        if (!double.TryParse(_text.AsSpan(start, _at - start), NumberStyles.Float, CultureInfo.InvariantCulture, out double number))
            throw new JsonException("a number was expected", start);
        return number;
    }

    private string Text()
    {
        Expect('"');
        var text = new StringBuilder();
        while (true)
        {
            if (_at >= _text.Length) throw new JsonException("the text has no end", _at);
            char c = _text[_at++];
            if (c == '"') return text.ToString();
            if (c == '\\')
            {
                c = _text[_at++];
                if (c == 'u')
                {
                    c = (char)int.Parse(_text.Substring(_at, 4), NumberStyles.HexNumber);
                    _at += 4;
                }
                else
                {
                    c = c switch { 'n' => '\n', 't' => '\t', 'r' => '\r', _ => c };
                }
            }
            text.Append(c);
        }
    }

    private void Skip()
    {
        while (_at < _text.Length && char.IsWhiteSpace(_text[_at])) _at++;
    }

    private bool Take(char c)
    {
        Skip();
        if (_at >= _text.Length || _text[_at] != c) return false;
        _at++;
        return true;
    }

    private void Expect(char c)
    {
        if (!Take(c)) throw new JsonException($"'{c}' was expected", _at);
    }
}

/// <summary>Reads and writes JSON.</summary>
public static class Json
{
    public static string ReadAndWrite()
    {
        const string text = """
            { "name": "Marsh 7", "goals": [ { "element": "brain", "count": 12 }, { "element": "bone", "count": 3.5e1 } ],
              "open": true, "next": null, "note": "a \"quote\",\n a line \u0041", "empty": {}, "none": [] }
            """;
        var level = JsonReader.Parse(text);
        double total = 0;
        for (int i = 0; i < level["goals"].Count; i++) total += (double)level["goals"][i]["count"];
        string written = level.ToString();
        return $"{total} {level["missing"]} {JsonReader.Parse(written).ToString() == written}\n{written}";
    }

    public static string Faults()
    {
        var faults = new List<string>();
        foreach (string text in (string[])["{", "[1,]", "\"open", "{\"a\" 1}", "tru", "1 2", "[1, 2, }", ""])
        {
            try
            {
                faults.Add("read " + JsonReader.Parse(text));
            }
            catch (JsonException e)
            {
                faults.Add($"{e.Message} ({e.Position})");
            }
        }
        return string.Join("; ", faults);
    }

    public static string Deep()
    {
        string text = string.Concat(Enumerable.Repeat("[", 200)) + "7" + new string(']', 200);
        var value = JsonReader.Parse(text);
        int depth = 0;
        while (value.Count > 0)
        {
            value = value[0];
            depth++;
        }
        return $"{depth} {value}";
    }
}
