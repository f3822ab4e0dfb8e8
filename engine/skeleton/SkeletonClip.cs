using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>An animation of a figure. Parts without a curve keep their drawn pose.</summary>
[Authored]
public sealed class SkeletonClip
{
    public string Name = "";
    /// <summary>The length in seconds.</summary>
    public float Length;
    public List<SkeletonCurve> Curves = [];
}
