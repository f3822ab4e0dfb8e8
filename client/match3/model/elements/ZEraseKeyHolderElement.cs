namespace Cinderhold;

/// <summary>A key holder. The key holders of a group are destroyed together when the last one opens.</summary>
public sealed class ZEraseKeyHolderElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape)
{
    public readonly string KeyHolderGroup = eleParam ?? "";

    public bool IsErase { get; private set; } = elementName == ZElementName.KeyHolderCrush;

    public void OnEraseData() => IsErase = true;

    public override string GetGroundLayerName() =>
        name == ZElementName.KeyHolder ? groundLayer + KeyHolderGroup : groundLayer;

    public override bool GetSquareErasePenetrateNextLayer() => false;
}
