namespace Cinderhold;

/// <summary>A possible target of a plane.</summary>
public sealed class RocketTargetData
{
    public required ZEraseElement TargetElement;
    public ZCoordinate TargetCo;

    /// <summary>The priority, from 1 (highest) to <see cref="ZEraseDefine.Max_Square_Priority"/>.</summary>
    public int Priority;

    /// <summary>The number of planes that the target can take.</summary>
    public int EraseNum;
}
