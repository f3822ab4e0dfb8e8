using System;

namespace Cinderhold;

/// <summary>A generator: hits fill it with energy, and when it is full it turns pieces into something else.</summary>
public sealed class ZEraseUniversalGenElement : ZEraseElement
{
    public const int MaxEnergyNum = 3;

    public ZElementName GenElementName;

    /// <summary>How many it makes at once.</summary>
    public int GenNum;

    /// <summary>How often it may do so in a round.</summary>
    public int GenLimit;
    public int CurrentRoundGenNum;
    public bool IsClose;

    /// <summary>How many it has made in all.</summary>
    public int SumGenNum;
    public int EnergyNum;

    public ZEraseUniversalGenElement(ZElementName elementName, string? eleParam, ZCellShape shape)
        : base(elementName, eleParam, shape)
    {
        if (eleParam == null) return;
        var parts = eleParam.Split(':', 2);
        Enum.TryParse(parts[0], out GenElementName);
        var numbers = ElementParam.Ints(this, parts.Length > 1 ? parts[1] : "", 2);
        (GenNum, GenLimit) = (numbers[0], numbers[1]);
    }

    // Not a slip: a round has one more than the limit, and levels count on it.
    public bool CanGen() => !IsClose && CurrentRoundGenNum <= GenLimit;

    /// <summary>Takes energy in; true when it is full.</summary>
    public bool OnCollectEnergy(int levels)
    {
        int energy = EnergyNum + levels;
        EnergyNum = Math.Min(energy, MaxEnergyNum);
        return energy >= MaxEnergyNum;
    }

    public void OnTrigger()
    {
        EnergyNum = 0;
        CurrentRoundGenNum++;
    }

    public void OnGen(int realGenNum) => SumGenNum += realGenNum;

    public void ResetGenLimit() => CurrentRoundGenNum = 0;

    public void SetClose() => IsClose = true;

    public void PlayAnim(ZEraseElement element)
    {
        if (element.view is ZEraseUniversalGenElementView generator) generator.PlayScaleAnim();
    }

    public override bool GetSquareEraseCoordinate(ZEraseMap map, out ZEraseElement? target)
    {
        target = this;
        return CanGen();
    }

    public override bool SquareEraseCanAttack() => CanGen();
}
