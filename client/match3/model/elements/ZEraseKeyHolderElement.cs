namespace Cinderhold;

/// <summary>A key holder. When the last one of its group opens, all of them break.</summary>
public sealed class ZEraseKeyHolderElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape)
{
    public readonly string KeyHolderGroup = eleParam ?? "";

    public bool IsErase { get; private set; } = elementName == ZElementName.KeyHolderCrush;

    public void OnEraseData() => IsErase = true;

    public override string GetGroundLayerName() =>
        name == ZElementName.KeyHolder ? groundLayer + KeyHolderGroup : groundLayer;

    public override bool GetSquareErasePenetrateNextLayer() => false;
}
