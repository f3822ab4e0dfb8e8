using System;

namespace Cinderhold;

/// <summary>Tells an editing tool what a tuning field, and those that follow it, are about.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ZM3Config(string group, string description) : Attribute
{
    public string Group { get; } = group;

    public string Description { get; } = description;
}
