using System;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Drawing;

/// <summary>Tests that a texture promises the graphics driver no more pixels than it has.</summary>
public sealed class TextureTests
{
    [Theory]
    [InlineData(-1, 1, TextureFormat.Rgba32)]
    [InlineData(1, Texture.LongestSide + 1, TextureFormat.Rgba32)]
    [InlineData(1, 1, TextureFormat.RgbaHalf)]
    [InlineData(1, 1, (TextureFormat)99)]
    public void A_texture_of_an_unknown_size_or_format_is_refused(int width, int height, TextureFormat format) =>
        Assert.Throws<ArgumentException>(() => new Texture2D(width, height, format));

    [Theory]
    [InlineData(-1, 0, 4, 4)]
    [InlineData(0, 5, 8, 4)]
    [InlineData(int.MaxValue, 0, int.MaxValue, 1)]
    public void An_area_outside_the_texture_is_refused(int x, int y, int width, int height) =>
        Assert.Throws<ArgumentException>(() => new Texture2D(8, 8).Apply(new RectInt(x, y, width, height)));
}
