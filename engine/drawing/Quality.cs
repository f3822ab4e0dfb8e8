using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Settings that trade the quality of the picture for speed.</summary>
public static class Quality
{
    public static IReadOnlyList<string> Levels { get; } = ["Low", "Medium", "High"];
    public static int Level { get; private set; } = 2;

    public static void Select(int level) => Level = Math.Clamp(level, 0, Levels.Count - 1);
}
