using System;

namespace Cinderhold;

/// <summary>
/// Marks a field of <see cref="Settings"/> that the table fills, from the row of the same name unless another is given.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
internal sealed class SettingAttribute(string? key = null) : Attribute
{
    public string? Key => key;

    /// <summary>The value of a number that the table lacks or that cannot be read.</summary>
    public double Default { get; set; }

    public char Separator { get; set; } = '|';
}
