using System;

namespace Cinderhold;

/// <summary>Marks a field of <see cref="Settings"/> that is read from the table, by default from the row with the field's name.</summary>
[AttributeUsage(AttributeTargets.Field)]
internal sealed class SettingAttribute(string? key = null) : Attribute
{
    public string? Key => key;

    /// <summary>The value of a number that is missing or cannot be read.</summary>
    public double Default { get; set; }

    public char Separator { get; set; } = '|';
}
