using System.Linq;
using Xunit;

namespace Cinderhold.Tests.Match3;

/// <summary>Tests which frame a hint shows around a move, and how the frame is rotated.</summary>
public sealed class HintPictureTests
{
    // The piece moves to (5, 5). The cells of the pattern are given relative to that cell.
    [Theory]
    [InlineData(HintMoveType.FourLineErase, "-1,0 1,0 2,0", ZDirection.LEFT, 90)]
    [InlineData(HintMoveType.FourLineErase, "0,1 0,2 0,-1", ZDirection.BOTTOM, 180)]
    [InlineData(HintMoveType.FourSquareStyleErase, "0,-1 -1,0 -1,-1", ZDirection.RIGHT, 270)]
    [InlineData(HintMoveType.FiveLStyleErase, "1,0 2,0 0,-1 0,-2", ZDirection.BOTTOM, 270)]
    [InlineData(HintMoveType.FiveTStyleErase, "0,1 0,2 1,0 -1,0", ZDirection.TOP, 180)]
    [InlineData(HintMoveType.FiveLineErase, "1,0 2,0 -1,0 -2,0", ZDirection.BOTTOM, 90)]
    [InlineData(HintMoveType.FiveLineErase, "0,1 0,2 0,-1 0,-2", ZDirection.TOP, 0)]
    [InlineData(HintMoveType.FourLineErase, "3,3", ZDirection.TOP, 0)] // fits nothing
    public void A_pattern_is_framed_the_way_it_points(HintMoveType type, string steps, ZDirection direction, float degrees)
    {
        var move = Move(type, steps);
        Assert.Equal(direction, HintMoveUtil.GetHintMoveDirection(move));
        Assert.Equal(degrees, HintMoveUtil.GetHintMoveFxRotation(move).Z);
        Assert.Equal(direction, move.Direction);
    }

    [Theory]
    [InlineData("1,0", 0)]
    [InlineData("0,1", 90)]
    [InlineData("-1,0", 180)]
    [InlineData("0,-1", 270)]
    public void Two_specials_are_framed_toward_the_first_one(string step, float degrees) =>
        Assert.Equal(degrees, HintMoveUtil.GetHintMoveFxRotation(Move(HintMoveType.BombWitchLine, step)).Z);

    private static HintMove Move(HintMoveType type, string steps)
    {
        var to = new ZCoordinate(5, 5);
        return new HintMove
        {
            MoveType = type,
            To = to,
            Cos = [.. steps.Split(' ').Select(step => step.Split(',')).Select(step => to + new ZCoordinate(int.Parse(step[0]), int.Parse(step[1])))],
        };
    }
}
