using System;
using System.Diagnostics;
using System.IO;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using SkiaSharp;
using Xunit;

namespace Cinderhold.Tests.Scenes;

/// <summary>Tests that need a real graphics card: they draw scenes in a window of their own and read pixels of the result.</summary>
public sealed class PictureTests : IDisposable
{
    private const int Width = 540, Height = 960;
    private const float PixelsPerUnit = 50;

    private readonly string _folder = Directory.CreateTempSubdirectory("cinderhold-pictures-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Every_quad_of_a_long_run_is_drawn_in_its_place()
    {
        Draw("drawing");
        using var picture = Picture("1-stands");
        for (int tile = 0; tile < DrawingScene.Tiles; tile++)
            AssertColor(DrawingScene.TileColor(tile), picture, DrawingScene.TilePlace(tile).X, DrawingScene.TilePlace(tile).Y);
    }

    [Fact]
    public void A_mesh_is_lit_by_its_part_of_the_present_lightmap()
    {
        Draw("lightmaps");
        foreach (var (step, upper, middle) in new[] { ("2-unlit", 0xFFFFFF, 0xFFFFFF), ("3-fire", 0xFFC65A, 0x1D1529), ("4-moon", 0x4FE0C8, 0x1D1529) })
        {
            using var picture = Picture(step);
            AssertColor(Color.FromHex((uint)upper), picture, 0, 6);
            AssertColor(Color.FromHex((uint)middle), picture, 0, -0.5f);
            AssertColor(Color.White, picture, 0, -6); // has none, and is drawn after those that have
        }
    }

    private void Draw(string scene)
    {
        string program = typeof(SceneRunner).Assembly.Location;
        using var process = Process.Start(
            new ProcessStartInfo("dotnet", [program, scene, "--picture", Path.Combine(_folder, "step.png"), "--size", $"{Width}x{Height}"]))!;
        Assert.True(process.WaitForExit(60_000), "the scene did not end");
        Assert.Equal(0, process.ExitCode);
    }

    private SKBitmap Picture(string step) => SKBitmap.Decode(Path.Combine(_folder, $"step-{step}.png"));

    private static void AssertColor(Color32 expected, SKBitmap picture, float x, float y)
    {
        var seen = picture.GetPixel((int)(Width / 2 + x * PixelsPerUnit), (int)(Height / 2 - y * PixelsPerUnit));
        Assert.True(Math.Abs(seen.Red - expected.R) + Math.Abs(seen.Green - expected.G) + Math.Abs(seen.Blue - expected.B) <= 3,
            $"at {x}, {y}: expected #{expected.R:x2}{expected.G:x2}{expected.B:x2}, got {seen}");
    }
}
