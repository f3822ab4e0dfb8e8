using System.Numerics;
using Xunit;

namespace Cinderhold.Tests.Match3;

public sealed class GroundTests
{
    [Theory]
    [InlineData(2, 3, 15, 0.6767f, 0.26f, 0.99f, 0.49f)]
    [InlineData(2, 2, 15, 0.6767f, 0.76f, 0.99f, 0.99f)] // the other color of the checkerboard
    [InlineData(0, 0, 2, 0.3233f, 0.01f, 0.01f, 0.24f)] // mirrored
    [InlineData(1, 0, 4, 0.01f, 0.74f, 0.3233f, 0.51f)] // upside down
    public void A_tile_shows_its_part_of_the_texture(int x, int y, int cells, float left, float bottom, float right, float top)
    {
        var tiles = new ZUVGroundAdapter();
        Near(new(left, bottom), tiles.GetUV(x, y, 0, cells));
        Near(new(right, bottom), tiles.GetUV(x, y, 1, cells));
        Near(new(left, top), tiles.GetUV(x, y, 2, cells));
        Near(new(right, top), tiles.GetUV(x, y, 3, cells));
    }

    [Fact]
    public void All_corners_of_a_decorated_tile_agree()
    {
        var tiles = new ZUVElementAdapter(true);
        for (int i = 0; i < 40; i++)
        {
            var size = tiles.GetUV(i, i / 3, 3, 15) - tiles.GetUV(i, i / 3, 0, 15);
            Near(new(0.23f, 0.18f), size);
        }
    }

    private static void Near(Vector2 expected, Vector2 actual) => Assert.True(Vector2.Distance(expected, actual) < 1e-3f, $"expected {expected}, got {actual}");
}
