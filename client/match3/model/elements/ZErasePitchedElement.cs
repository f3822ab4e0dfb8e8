namespace Cinderhold;

/// <summary>A log or a tube: a line of cells. Each hit removes the cell at the end that the element points to.</summary>
public abstract class ZErasePitchedElement : ZEraseElement
{
    /// <summary>The direction: 0 up, 1 down, 2 left, 3 right.</summary>
    public readonly int direction;

    private int _width;
    private int _height;
    private bool changeCoordinate;

    /// <param name="directionAt">The index of the direction in the parameter. The number of pitches follows it.</param>
    protected ZErasePitchedElement(ZElementName elementName, string? eleParam, ZCellShape shape, int directionAt)
        : base(elementName, eleParam, shape)
    {
        var parts = ElementParam.Ints(this, eleParam, directionAt + 2);
        direction = parts[directionAt];
        if (direction is < 0 or > 3) throw ElementParam.Wrong(this, $"a direction from 0 to 3 as number {directionAt + 1}", eleParam);
        Pitches = parts[directionAt + 1];
        if (Pitches < 0) throw ElementParam.Wrong(this, "a length of 0 or more", eleParam);
        SetCommonValue(CommonIntKey.SQUARE, Pitches);

        (_width, _height) = (cfg.Width, cfg.Height);
        if (direction is 0 or 1) _height = Pitches + 1;
        else if (direction is 2 or 3) _width = Pitches + 1;
    }

    /// <summary>The number of pitches at the start.</summary>
    public int Pitches { get; }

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

    /// <summary>Calculates the cells once, since the element never moves.</summary>
    public override void SetCoordinate(ZCoordinate co)
    {
        if (changeCoordinate) return;
        changeCoordinate = true;
        _coordinate = direction switch
        {
            1 => new ZCoordinate(co.x, co.y + Pitches),
            2 => new ZCoordinate(co.x + Pitches, co.y),
            _ => co,
        };
        _coordinates = LineLayout.Cells(_coordinate, ZEraseRocketElement.GetDirection(direction), Width, Height);
    }

    /// <summary>Returns the cell at the end that the element points to.</summary>
    public ZCoordinate GetTopCo() => _coordinates[^1];
}
