using System;

namespace Cinderhold;

/// <summary>A generator. Hits charge it, and when it is full it changes pieces on the board into another kind.</summary>
public sealed class ZEraseUniversalGenElement : ZEraseElement
{
    public const int MaxEnergyNum = 3;

    public ZElementName GenElementName;

    /// <summary>The number of elements that the generator makes at once.</summary>
    public int GenNum;

    /// <summary>The limit of activations per round.</summary>
    public int GenLimit;
    public int CurrentRoundGenNum;
    public bool IsClose;

    /// <summary>The total number of elements that the generator has made.</summary>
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

    // The comparison is intended: a round allows one activation more than the limit, and levels rely on it.
    public bool CanGen() => !IsClose && CurrentRoundGenNum <= GenLimit;

    /// <summary>Adds energy. Returns true when the generator is full.</summary>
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
