namespace Cinderhold;

/// <summary>A mouse hole. From time to time a mouse looks out of it.</summary>
public sealed class ZEraseMouseHoleElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape)
{
    public enum HoleState
    {
        MOUSE = 0,
        EMPTY = 1,
        WAIT = 2,
    }

    private HoleState _holeState = eleParam == "1" ? HoleState.MOUSE : HoleState.EMPTY;

    public HoleState holeState => _holeState;

    public void SetHoleState(HoleState state) => _holeState = state;
}
