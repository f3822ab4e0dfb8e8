/*
 * Checks the numeric helpers by tables of inputs and expected results: rounding, quadratic
 * equations, rays and lines against rectangles, and colours as text. The tests share no state, and
 * several rows fix edge behaviour that callers may depend on, such as touching edges or malformed
 * text.
 */
using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Foundation;

public class MathTests
{
    [Theory]
    [InlineData(2.5, 3)]
    [InlineData(-2.5, -3)]
    [InlineData(1.4999, 1)]
    [InlineData(0.49999999999999994, 1)] // 15 digits of it read 0.5
    public void Halves_round_away_from_zero(double value, int expected) =>
        Assert.Equal((expected, expected), (MathUtil.RoundToInt(value), MathUtil.RoundToLong(value)));

    [Fact]
    public void What_no_int_can_hold_does_not_round()
    {
        Assert.Throws<OverflowException>(() => MathUtil.RoundToInt(3e9));
        Assert.Throws<OverflowException>(() => MathUtil.RoundToInt(float.NaN));
        // At seven significant digits 0.49999997f reads 0.5, so it rounds up.
        Assert.Equal(1, MathUtil.RoundToInt(0.49999997f));
    }

    [Theory]
    [InlineData(1, -3, 2, true, 2, 1)]
    [InlineData(1, 2, 1, true, -1, -1)]
    [InlineData(0, 2, -4, true, 2, 2)]
    [InlineData(1, 0, 1, false, float.NaN, float.NaN)]
    [InlineData(0, 0, 5, false, float.NaN, float.NaN)]
    public void Quadratic_equations_are_solved(float a, float b, float c, bool solved, float x1, float x2)
    {
        Assert.Equal(solved, MathUtil.CalculateLinearEquationInTwoUnknwons(a, b, c, out var first, out var second));
        // The larger root comes first: 1, -3, 2 has the discriminant 9 - 8 = 1 and gives 2 and 1.
        // With a = 0 the single root fills both results. Tuples compare with Equals, for which NaN
        // equals NaN, so the unsolved rows can be checked as well.
        Assert.Equal((x1, x2), (first, second));
    }

    [Theory]
    [InlineData(0, 4, 1)]
    [InlineData(90, 2, 2)]
    [InlineData(180, 0, 1)]
    [InlineData(-90, 2, 0)]
    [InlineData(270, 0, float.NaN)] // angles above half a turn are taken for the left side
    public void A_ray_from_the_middle_leaves_a_rectangle(float degrees, float x, float y)
    {
        // Zero is a corner here and not the middle: the ray starts at (2, 1), so 0 degrees leaves
        // at (4, 1). A NaN for y in the table means that y is not checked.
        var point = MathUtil.FindPointOnRectangle(Vector2.Zero, new Vector2(4, 2), degrees * MathF.PI / 180);
        Assert.Equal(x, point.X, 0.001f);
        if (!float.IsNaN(y)) Assert.Equal(y, point.Y, 0.001f);
    }

    [Theory]
    [InlineData(0, 0, 10, 10, RectExtensions.IntersectsResult.Subset)]
    [InlineData(10, 2, 5, 5, RectExtensions.IntersectsResult.Intersection)] // an edge is enough
    [InlineData(10.1f, 2, 5, 5, RectExtensions.IntersectsResult.Null)]
    [InlineData(-1, 2, 5, 5, RectExtensions.IntersectsResult.Intersection)]
    public void Rectangles_lie_apart_over_or_in_each_other(float x, float y, float width, float height, RectExtensions.IntersectsResult expected)
    {
        var first = new Rect(0, 0, 10, 10);
        // The bounds take two corners where Rect takes a size, so both overloads see the same
        // area.
        var bounds = new QuadtreeBounds { minimum = new Vector2(x, y), maximum = new Vector2(x + width, y + height) };
        Assert.Equal((expected, expected), (first.Intersect(new Rect(x, y, width, height)), first.Intersect(bounds)));
    }

    [Theory]
    [InlineData("-5 5 15 5", "0 5 10 5")]
    [InlineData("15 5 -5 5", "10 5 0 5")]
    [InlineData("-5 -5 -1 -1", null)]
    [InlineData("0 0 0 0", "0 0 0 0")]
    [InlineData("0 2 0 8", null)] // along the edge
    [InlineData("-5 0 5 10", "0 5 5 10")]
    public void Lines_are_cut_at_the_edges(string line, string? expected)
    {
        // Only the minimum is set, to 10; after ValidateCoordinate the window reaches from 0 to 10
        // on both axes.
        var clip = new LiangBarsky { xMin = 10, yMin = 10 };
        clip.ValidateCoordinate();
        var at = line.Split(' ').Select(float.Parse).ToArray();
        // ClipLine overwrites the four numbers with the visible part. The line from (-5, 0) to (5,
        // 10) enters at x = 0 halfway along, at y = 5.
        var visible = clip.ClipLine(ref at[0], ref at[1], ref at[2], ref at[3]);
        Assert.Equal(expected, visible ? string.Join(' ', at) : null);
    }

    [Fact]
    public void Colors_are_written_for_texts_and_read_from_them()
    {
        Assert.Equal("ff7f00ff", new Color(1, 0.5f, 0).ToUiCode());
        // Channels are cut to whole numbers and wrapped, not clamped: 1.2 * 255 = 306 leaves 32 in
        // hex, and -25 leaves e7.
        Assert.Equal("32e70000", new Color(1.2f, -0.1f, 0, 0).ToUiCode());
        Assert.Equal("<x>a<x>[00FF0]", ColorExtensions.ChangeBBcode("[FF00aa]a[FF00aa][00FF0]", "<x>"));
        // Commas pass as digits of a code, while the five digits in the line above are left alone.
        Assert.Equal("x", ColorExtensions.ChangeBBcode("[,,,,,,]", "x"));
        Assert.Equal("66ff99ff", ColorUtil.GREEN.ToUiCode());
        Assert.Equal("00000000", ColorUtil.PureTransBlack.ToUiCode());
        // Short codes double each digit, so f80c becomes ff8800cc. A code of five digits gives
        // white.
        Assert.Equal(["2f0d55ff", "ff8800cc", "ff0000ff", "ffffffff"],
            new[] { "#2f0d55", "#f80c", "red", "#2f0d5" }.Select(text => ColorUtil.CreateColor(text).ToUiCode()));
    }
}
