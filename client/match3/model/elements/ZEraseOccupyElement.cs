namespace Cinderhold;

/// <summary>A placeholder in a cell that belongs to another element.</summary>
public sealed class ZEraseOccupyElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape)
{
    private bool _isErase;
    private ZEraseElement? _occupyElement;

    public void SetOccupyElement(ZEraseElement e) => _occupyElement = e;

    /// <summary>Plays the clear animation when the element that owns the cell is gone.</summary>
    public void OnAbsoluteErase(ZEraseFlow flow, ZEraseMsgResponse response)
    {
        if (_isErase || _occupyElement == null) return;
        _isErase = true;
        response.Animate(flow.prefinedAnim.NormalErase(_occupyElement, 0, false, 0, false));
    }
}
