using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>A movement of a figure, by name. What it does not move stands as it is drawn.</summary>
[Authored]
public sealed class SkeletonClip
{
    public string Name = "";
    /// <summary>In seconds.</summary>
    public float Length;
    public List<SkeletonCurve> Curves = [];
}
