using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The size of a city hall at a camera level.</summary>
[Authored]
public class CityHallScaleConfig
{
    public enum FuncType { liner, pow }

    public FuncType type = FuncType.liner;

    /// <summary>The scale of the city hall, despite the name.</summary>
    public float maxCamDistance = 10;

    public float scaleSpeed = 0.3f, rangeAdjust = 0.7f, scaleSlope = 4;
}
