namespace Cinderhold;

/// <summary>Keeps a cell for another element.</summary>
public sealed class ZEraseOccupyElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape)
{
    private bool _isErase;
    private ZEraseElement? _occupyElement;

    public void SetOccupyElement(ZEraseElement e) => _occupyElement = e;

    /// <summary>Shows once that the element it stands for is gone.</summary>
    public void OnAbsoluteErase(ZEraseFlow flow, ZEraseMsgResponse response)
    {
        if (_isErase || _occupyElement == null) return;
        _isErase = true;
        response.Animate(flow.prefinedAnim.NormalErase(_occupyElement, 0, false, 0, false));
    }
}
