using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

/// <summary>Thrown for a level that can't be played. Contains all errors of the level.</summary>
public sealed class LevelException(string source, IReadOnlyList<string> faults)
    : Exception(string.Join(Environment.NewLine, faults.Select(fault => $"{source}: {fault}")))
{
    public IReadOnlyList<string> Faults { get; } = faults;
}
