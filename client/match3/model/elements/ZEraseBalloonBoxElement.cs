/*
 * Keeps a color index together with the display color and the color flag that belong to it. The
 * constructor and ChangeColor both go through TakeColor, so the three values change together. The
 * index runs through 1, 2, 3, 4 and then returns to 1.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A box of balloons that changes its color after every move.</summary>
public sealed class ZEraseBalloonBoxElement : ZEraseElement
{
    private const int DefaultColorIndex = 4, ColorCount = 4;

    public readonly int initColorIndex;
    public int colorIndex;
    public Color BallColor;
    public ZEraseElementColor BallColorFlag;

    public ZEraseBalloonBoxElement(ZElementName elementName, string? eleParam, ZCellShape shape) : base(elementName, eleParam, shape)
    {
        // A missing or unreadable parameter gives 4, and IntOr also writes "4" back to _param. The
        // initial index stays available after color changes.
        initColorIndex = colorIndex = ElementParam.IntOr(DefaultColorIndex, ref _param);
        TakeColor(colorIndex);
    }

    /// <summary>The index of the color after the next move.</summary>
    public int NextColorIndex => colorIndex % ColorCount + 1;

    public void ChangeColor() => TakeColor(NextColorIndex);

    private void TakeColor(int index)
    {
        colorIndex = index;
        BallColor = GetBallColor(index);
        BallColorFlag = GetBallColorFlag(index);
    }

    public bool IsErase { get; private set; }

    public void OnEraseEnd() => IsErase = true;

    /// <summary>
    /// An index outside 1 to 4 gives white. The cases must match those of GetBallColorFlag, or the
    /// box would show one color and carry the flag of another.
    /// </summary>
    public static Color GetBallColor(int index) => index switch
    {
        1 => new(0.86f, 0.17f, 0.09f, 1),
        2 => new(1, 0.8f, 0, 1),
        3 => new(0.15f, 0.84f, 0.09f, 1),
        4 => new(0.18f, 0.4f, 0.95f, 1),
        _ => new(1, 1, 1, 1),
    };

    public static ZEraseElementColor GetBallColorFlag(int index) => index switch
    {
        1 => ZEraseElementColor.Red,
        2 => ZEraseElementColor.Yellow,
        3 => ZEraseElementColor.Green,
        4 => ZEraseElementColor.Blue,
        _ => ZEraseElementColor.White,
    };
}
