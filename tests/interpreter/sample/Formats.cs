using System;
using System.Globalization;

namespace Cinderhold.Sample;

/// <summary>Formats "loud" texts in capitals.</summary>
public sealed class Loudspeaker : IFormatProvider, ICustomFormatter
{
    public object? GetFormat(Type? type) => type == typeof(ICustomFormatter) ? this : null;

    public string Format(string? format, object? value, IFormatProvider? provider) =>
        format == "loud" ? $"{value}".ToUpperInvariant() : $"{value}";
}

/// <summary>Tests interpolated strings with formats of their own.</summary>
public static class Formats
{
    public static string Of_a_provider() =>
        string.Create(new Loudspeaker(), $"{"wolves",8:loud} {12}") + string.Format(new Loudspeaker(), "{0:loud}", 'x');

    public static string Later()
    {
        FormattableString text = $"{1.5:0.00} of {2}";
        return text.Format + text.ArgumentCount + FormattableString.Invariant($"{1.5}") + text.ToString(CultureInfo.InvariantCulture);
    }
}
