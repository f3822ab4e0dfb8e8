/*
 * Counts the remaining pitches down from the number in the parameter and reports them as its erase
 * number, while initPitchNumber keeps the starting length.
 */
using System.Numerics;

namespace Cinderhold;

/// <summary>A metal tube.</summary>
public sealed class ZEraseMetalTubeElement : ZErasePitchedElement
{
    public readonly int initPitchNumber;
    public int pitchNumber;

    public ZEraseMetalTubeElement(ZElementName elementName, string? eleParam, ZCellShape shape)
        : base(elementName, eleParam, shape, directionAt: 0)
    {
        initPitchNumber = pitchNumber = Pitches;
    }

    public void EraseTubeOnce() => pitchNumber--;

    public override int GetEraseNum() => pitchNumber;

    /// <summary>
    /// Uses the position of the given cell, not of the whole tube.
    /// </summary>
    public override Vector2 GetElementMidPos(ZCoordinate target) => target.ToMapPosition();
}
