using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

/// <summary>A level that cannot be played, with everything that is wrong with it.</summary>
public sealed class LevelException(string source, IReadOnlyList<string> faults)
    : Exception(string.Join(Environment.NewLine, faults.Select(fault => $"{source}: {fault}")))
{
    public IReadOnlyList<string> Faults { get; } = faults;
}
