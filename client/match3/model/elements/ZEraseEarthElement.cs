namespace Cinderhold;

/// <summary>A block of earth. Blocks of the same group are destroyed together.</summary>
public sealed class ZEraseEarthElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape)
{
    public readonly string EarthGroup = eleParam ?? "";

    public bool IsErase { get; private set; }

    public void OnEraseEnd()
    {
        CurrentLevel = 0;
        IsErase = true;
    }

    public override string GetGroundLayerName() => groundLayer + EarthGroup;

    public override int GetErasePriority() => CurrentLevel >= 1 ? CurrentLevel : MaxLevel;
}
