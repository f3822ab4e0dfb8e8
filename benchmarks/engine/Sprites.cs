using System;
using System.Linq;
using System.Numerics;
using System.Runtime.InteropServices;
using Cinderhold.Desktop;
using Cinderhold.Engine;
using Raylib_cs;
using Texture2D = Cinderhold.Engine.Texture2D;

namespace Cinderhold.Benchmarks;

/// <summary>Compares twenty thousand sprites of one atlas with a direct call of the window library for each of them.</summary>
public sealed class Sprites : Bench
{
    private const int Count = 20_000, Rounds = 300, Width = 1080, Height = 1920;

    private readonly record struct Cost(double Code, double Submit);

    public override string About => "20,000 sprites from one atlas, against as many plain DrawTexturePro calls";

    public override void Run()
    {
        var renderers = Build();
        var plain = Plain(renderers);

        using var window = new GameWindow("sprites", Width, Height, silent: true);
        var timer = new TimedGraphics(Graphics.Device);
        Graphics.Device = timer;
        double start = 0, end = 0;
        GameLoop.Drawing += () => start = ThreadTime.Now;
        GameLoop.OverlayStarting += () => end = ThreadTime.Now;
        Cost Ours()
        {
            WaitForDevice();
            timer.Seconds = 0;
            window.Step(1 / 60f);
            return new Cost(end - start - timer.Seconds, timer.Seconds);
        }

        var standing = Least(Ours);
        AtMost("code, standing", standing.Code / plain.Code, 0.35);
        // The software driver limits this figure, whatever code calls it.
        AtMost("submitting", standing.Submit / plain.Submit, 0.85);
        AtMost("code, all of them moving", Least(() => { Move(renderers); return Ours(); }).Code / plain.Code, 1.5);
        AtMost("bytes a frame", Bytes(() => GameLoop.Step(1 / 60f)), 0);
    }

    /// <summary>
    /// Measures the window library in a window of its own, before the game's window is opened. The game's window changes the C
    /// library's settings so that freed memory is kept, which would speed up this measurement too.
    /// </summary>
    private static Cost Plain(SpriteRenderer[] renderers)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.InitWindow(Width, Height, "plain sprites");
        var cost = Least(new PlainSprites(renderers).Draw);
        Raylib.CloseWindow();
        return cost;
    }

    private static Cost Least(Func<Cost> frame)
    {
        var costs = Enumerable.Range(0, Rounds).Select(_ => frame()).ToArray();
        return new Cost(costs.Min(c => c.Code), costs.Min(c => c.Submit));
    }

    private static SpriteRenderer[] Build()
    {
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = new Vector3(Width / 2, Height / 2, -10);
        (camera.Orthographic, camera.OrthographicSize) = (true, Height / 2);

        var atlas = new Texture2D(512, 512) { Name = "atlas" };
        atlas.Fill(Engine.Color.White);
        var sprites = Enumerable.Range(0, 64).Select(i => new Sprite(atlas, new Rect(i % 8 * 64, i / 8 * 64, 64, 64), new Vector2(0.5f), 16)).ToArray();
        var random = new Random(1);
        return Enumerable.Range(0, Count).Select(i =>
        {
            var renderer = new SceneObject("sprite").AddComponent<SpriteRenderer>();
            renderer.Transform.Position = new Vector3(random.Next(Width), random.Next(Height), 0);
            (renderer.Sprite, renderer.SortingOrder) = (sprites[i % sprites.Length], random.Next(10));
            return renderer;
        }).ToArray();
    }

    /// <summary>Waits until earlier frames are finished, so that their drawing time is not counted.</summary>
    [DllImport("libGL.so.1", EntryPoint = "glFinish")]
    private static extern void WaitForDevice();

    private static void Move(SpriteRenderer[] renderers)
    {
        foreach (var renderer in renderers) renderer.Transform.LocalPosition += new Vector3(0.01f, 0, 0);
    }

    /// <summary>Draws the same sprites one by one with the window library.</summary>
    private sealed class PlainSprites
    {
        private readonly Raylib_cs.Texture2D _atlas;
        private readonly (Rectangle From, Rectangle To)[] _sprites;
        private readonly RenderBatch _batch;

        public PlainSprites(SpriteRenderer[] renderers)
        {
            var image = Raylib.GenImageColor(512, 512, Raylib_cs.Color.White);
            _atlas = Raylib.LoadTextureFromImage(image);
            Raylib.UnloadImage(image);
            // The batch has room for all sprites, so that none are submitted before the last call.
            _batch = Rlgl.LoadRenderBatch(1, Count + 16);
            _sprites = [.. renderers.Select(r => (
                new Rectangle(r.Sprite!.Rect.X, r.Sprite.Rect.Y, 64, 64),
                new Rectangle(r.Transform.Position.X, Height - r.Transform.Position.Y, 4, 4)))];
        }

        public unsafe Cost Draw()
        {
            WaitForDevice();
            Raylib.BeginDrawing();
            fixed (RenderBatch* batch = &_batch) Rlgl.SetRenderBatchActive(batch);
            double start = ThreadTime.Now;
            foreach (var (from, to) in _sprites) Raylib.DrawTexturePro(_atlas, from, to, new Vector2(2), 0, Raylib_cs.Color.White);
            double called = ThreadTime.Now;
            Rlgl.DrawRenderBatchActive();
            double submitted = ThreadTime.Now;
            Rlgl.SetRenderBatchActive(null);
            Raylib.EndDrawing();
            return new Cost(called - start, submitted - called);
        }
    }
}
