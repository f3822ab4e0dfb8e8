using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>How large a city hall is at one camera level.</summary>
[Authored]
public class CityHallScaleConfig
{
    public enum FuncType { liner, pow }

    public FuncType type = FuncType.liner;

    /// <summary>Despite its name, the hall's scale.</summary>
    public float maxCamDistance = 10;

    public float scaleSpeed = 0.3f, rangeAdjust = 0.7f, scaleSlope = 4;
}
