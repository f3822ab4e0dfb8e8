using System;
using System.Text;

namespace Cinderhold.Interpreter;

/// <summary>Builds interpolated strings.</summary>
internal readonly struct TextHandler
{
    private readonly StringBuilder _text;
    private readonly IFormatProvider? _provider;
    private readonly ICustomFormatter? _custom;

    public TextHandler(int literalLength, int formattedCount) : this(literalLength, formattedCount, null)
    {
    }

    public TextHandler(int literalLength, int formattedCount, IFormatProvider? provider)
    {
        _text = new StringBuilder(Math.Clamp(literalLength + formattedCount * 8, 16, 1024));
        _provider = provider;
        _custom = (ICustomFormatter?)provider?.GetFormat(typeof(ICustomFormatter));
    }

    public void AppendLiteral(string value) => _text.Append(value);

    public void AppendFormatted<T>(T value) => Append(value, 0, null);

    public void AppendFormatted<T>(T value, string? format) => Append(value, 0, format);

    public void AppendFormatted<T>(T value, int alignment) => Append(value, alignment, null);

    public void AppendFormatted<T>(T value, int alignment, string? format) => Append(value, alignment, format);

    public void AppendFormatted(string? value) => Append(value, 0, null);

    public void AppendFormatted(string? value, int alignment = 0, string? format = null) => Append(value, alignment, format);

    public void AppendFormatted(object? value, int alignment = 0, string? format = null) => Append(value, alignment, format);

    public void AppendFormatted(ReadOnlySpanStandIn<char> value) => _text.Append(ReadOnlySpanStandIn<char>.ToNative(value));

    public void AppendFormatted(ReadOnlySpanStandIn<char> value, int alignment = 0, string? format = null) => Append(value.ToString(), alignment, format);

    public string ToStringAndClear()
    {
        string text = _text.ToString();
        _text.Clear();
        return text;
    }

    public override string ToString() => _text.ToString();

    private void Append<T>(T value, int alignment, string? format)
    {
        string? text = _custom != null ? _custom.Format(format, value, _provider)
            : value is IFormattable formattable ? formattable.ToString(format, _provider) : value?.ToString();
        int missing = Math.Abs(alignment) - (text?.Length ?? 0);
        if (missing > 0 && alignment > 0) _text.Append(' ', missing);
        _text.Append(text);
        if (missing > 0 && alignment < 0) _text.Append(' ', missing);
    }
}
