/*
 * Reads its size, the piece to collect and the needed number from one parameter, and builds the
 * key for collecting from them.
 */
namespace Cinderhold;

/// <summary>A curtain over several cells. It opens when enough pieces of one kind were collected.</summary>
public sealed class ZEraseCurtainElement : ZEraseElement
{
    public readonly ZElementName TargetElement;
    public int NeedNumber;

    private int _width;
    private int _height;

    public ZEraseCurtainElement(ZElementName elementName, string? eleParam, ZCellShape shape)
        : base(elementName, eleParam, shape)
    {
        if (!string.IsNullOrEmpty(eleParam))
        {
            // The order is width, height, piece index, needed number and an optional weight.
            // "2:3:5:20" is 2 wide and 3 high, needs 20 BULBONCE and has weight 1.
            var parts = ElementParam.Ints(this, eleParam, 4);
            _width = parts[0];
            _height = parts[1];
            NeedNumber = parts[3];
            if (_width < 1 || _height < 1) throw ElementParam.Wrong(this, "a width and a height of 1 or more first", eleParam);
            TargetElement = CheckCurtainElementName(parts[2]);
            CollectWeight = parts.Length > 4 ? parts[4] : 1;
        }
        // Must follow the choice of TargetElement. Curtains that collect the same piece get the
        // same key.
        CollectKey = $"{name}{TargetElement}";
    }

    public override int Width
    {
        get => _width;
        set => _width = value;
    }

    public override int Height
    {
        get => _height;
        set => _height = value;
    }

    /// <summary>
    /// Index 0 and unlisted numbers select NORMAL_A.
    /// </summary>
    public static ZElementName CheckCurtainElementName(int index) => index switch
    {
        1 => ZElementName.NORMAL_B,
        2 => ZElementName.NORMAL_D,
        3 => ZElementName.NORMAL_E,
        4 => ZElementName.NORMAL_F,
        5 => ZElementName.BULBONCE,
        _ => ZElementName.NORMAL_A,
    };

    public override ZElementName GetCollectElementName() => TargetElement;
}
