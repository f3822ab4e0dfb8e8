namespace Cinderhold;

/// <summary>A bomb that is charged by pieces of its color and explodes when it is full.</summary>
public sealed class ZEraseEnergyBombElement : ZEraseElement
{
    /// <summary>The pieces that a bomb needs if the level does not say: spawners and gift boxes cannot.</summary>
    public const int DefaultEnergy = 10;

    private int _eleParam;

    public ZEraseEnergyBombElement(ZElementName elementName, string? eleParam, ZCellShape shape) : base(elementName, eleParam, shape)
    {
        _eleParam = string.IsNullOrEmpty(eleParam) ? DefaultEnergy : ElementParam.Int(this, eleParam);
        CollectWeight = 1;
        UpdateKey();
    }

    public int Energy
    {
        get => _eleParam;
        set => _eleParam = value;
    }

    public override void SetCoordinate(ZCoordinate co)
    {
        base.SetCoordinate(co);
        UpdateKey();
    }

    private void UpdateKey() => CollectKey = $"{name}{ZCoordinateFactory.GetKey(_coordinate)}";
}
