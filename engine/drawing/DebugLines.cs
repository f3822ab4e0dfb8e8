using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Lines that developers draw into the world. They are not visible in the game.</summary>
public static class DebugLines
{
    /// <summary>Raised for each line, with its two ends in the world and its color.</summary>
    public static event Action<Vector3, Vector3, Color>? Drawn;

    public static void Draw(Vector3 from, Vector3 to, Color color) => Drawn?.Invoke(from, to, color);
}
