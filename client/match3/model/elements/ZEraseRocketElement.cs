/*
 * Turns a level parameter into a two-cell rocket with a fixed direction, a piece count and a
 * target piece kind. The constructor parses the parameter and settles size and sprite placement,
 * which the first SetCoordinate call then uses to lay out the cells. Construction must therefore
 * come before placement, and later placements change nothing.
 */
namespace Cinderhold;

/// <summary>A big rocket that covers two cells. It collects pieces of its color and then flies off in its direction.</summary>
public sealed class ZEraseRocketElement : ZEraseElement
{
    public readonly ZDirection Direction;

    /// <summary>The number of pieces that the rocket still needs.</summary>
    public int RocketNum;
    public readonly ZElementName TargetElement;

    // The rotation and the offset of the rocket's sprite.
    public readonly int ZRotate;
    public readonly int Xoffset;
    public readonly int Yoffset;

    private int _width;
    private int _height;
    private bool _changeCoordinate;

    public ZEraseRocketElement(ZElementName elementName, string? eleParam, ZCellShape shape)
        : base(elementName, eleParam, shape)
    {
        var parts = ElementParam.Ints(this, eleParam, 2);
        Direction = GetDirection(parts[0]);
        if (Direction == ZDirection.NONE) throw ElementParam.Wrong(this, "a direction from 0 to 3 first", eleParam);
        RocketNum = parts[1];
        // The third number is optional: 2, 5 gives a left-pointing rocket that needs five pieces,
        // with weight 1.
        CollectWeight = parts.Length > 2 ? parts[2] : 1;
        CollectKey = name.ToString() + color;
        TargetElement = CheckRocketElementName(color);

        (_width, _height) = (cfg.Width, cfg.Height);
        // The configured size describes an upright rocket, so a 1 by 2 size becomes 2 by 1 when it
        // lies sideways.
        if (Direction is ZDirection.LEFT or ZDirection.RIGHT) (_width, _height) = (_height, _width);
        (ZRotate, Xoffset, Yoffset) = Direction switch
        {
            ZDirection.LEFT => (90, -60, 0),
            ZDirection.RIGHT => (-90, 60, 0),
            ZDirection.TOP => (0, 0, 60),
            ZDirection.BOTTOM => (-180, 0, -60),
            _ => (0, 0, 0),
        };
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
    /// ZErasePitchedElement uses this mapping too, so changing a code also turns its lines. Unknown
    /// codes give NONE, which the rocket's constructor rejects.
    /// </summary>
    public static ZDirection GetDirection(int code) => code switch
    {
        0 => ZDirection.TOP,
        1 => ZDirection.BOTTOM,
        2 => ZDirection.LEFT,
        3 => ZDirection.RIGHT,
        _ => ZDirection.NONE,
    };

    /// <summary>
    /// Colors without a case of their own, such as blue, fall through to NORMAL_A.
    /// </summary>
    public static ZElementName CheckRocketElementName(int rocketColor) => (ZEraseElementColor)rocketColor switch
    {
        ZEraseElementColor.Yellow => ZElementName.NORMAL_B,
        ZEraseElementColor.Green => ZElementName.NORMAL_D,
        ZEraseElementColor.Red => ZElementName.NORMAL_E,
        ZEraseElementColor.Purple => ZElementName.NORMAL_F,
        _ => ZElementName.NORMAL_A,
    };

    /// <summary>Calculates the cells once, from tail to tip, since the rocket never moves.</summary>
    public override void SetCoordinate(ZCoordinate co)
    {
        if (_changeCoordinate) return;
        _changeCoordinate = true;
        // Moves the start to the tail: a left-pointing rocket placed at (3, 5) starts at (4, 5)
        // and ends with its tip at (3, 5).
        _coordinate = Direction switch
        {
            ZDirection.LEFT => co + ZDirection.RIGHT,
            ZDirection.BOTTOM => co + ZDirection.TOP,
            _ => co,
        };
        _coordinates = LineLayout.Cells(_coordinate, Direction, Width, Height);
    }

    public override ZElementName GetCollectElementName() => TargetElement;
}
