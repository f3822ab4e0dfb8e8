using System;

namespace Cinderhold;

/// <summary>Describes a tuning field, and the fields after it, for an editing tool.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ZM3Config(string group, string description) : Attribute
{
    public string Group { get; } = group;

    public string Description { get; } = description;
}
