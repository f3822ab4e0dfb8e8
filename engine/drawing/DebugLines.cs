using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Lines for whoever looks into the world while working on it. Nobody sees them in the game.</summary>
public static class DebugLines
{
    /// <summary>Told of each line, with its ends in the world and its color.</summary>
    public static event Action<Vector3, Vector3, Color>? Drawn;

    public static void Draw(Vector3 from, Vector3 to, Color color) => Drawn?.Invoke(from, to, color);
}
