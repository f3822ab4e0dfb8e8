using System.Numerics;

namespace Cinderhold;

/// <summary>A log. Its parameter begins with the cell in which the level editor placed it.</summary>
public sealed class ZEraseLoggerElement : ZErasePitchedElement
{
    public readonly int initPitchNumber;
    public int pitchNumber;

    public ZEraseLoggerElement(ZElementName elementName, string? eleParam, ZCellShape shape)
        : base(elementName, eleParam, shape, directionAt: 2)
    {
        initPitchNumber = pitchNumber = Pitches;
    }

    public void EraseTubeOnce() => pitchNumber--;

    public override int GetEraseNum() => pitchNumber;

    public override Vector2 GetElementMidPos(ZCoordinate target) => target.ToMapPosition();
}
