namespace Cinderhold;

/// <summary>Something that a plane could fly to.</summary>
public sealed class RocketTargetData
{
    public required ZEraseElement TargetElement;
    public ZCoordinate TargetCo;

    /// <summary>1 is the most urgent, <see cref="ZEraseDefine.Max_Square_Priority"/> the least.</summary>
    public int Priority;

    /// <summary>How many planes it can take.</summary>
    public int EraseNum;
}
