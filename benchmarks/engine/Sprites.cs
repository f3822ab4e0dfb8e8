/*
 * Compares the processor time that the engine needs for 20,000 small sprites with that of one SDL
 * call for each. Both sides report a Cost: Code is the work of preparing a frame, Submit the work
 * of handing it to the graphics driver. Run builds the scene, opens the game's window and measures
 * the plain calls there first. Only then does it put a TimedGraphics around the device, whose
 * total separates the two parts on the engine's side.
 */
using System;
using System.Linq;
using System.Numerics;
using System.Runtime.InteropServices;
using Cinderhold.Desktop;
using Cinderhold.Engine;
using SDL;
using static SDL.SDL3;

namespace Cinderhold.Benchmarks;

/// <summary>Compares twenty thousand sprites of one atlas with a plain call of SDL's 2D renderer for each of them.</summary>
public sealed class Sprites : Bench
{
    private const int Count = 20_000, Rounds = 300, Width = 1080, Height = 1920;

    /// <summary>
    /// Both parts are seconds of this thread's processor time for one frame.
    /// </summary>
    private readonly record struct Cost(double Code, double Submit);

    public override string About => "20,000 sprites from one atlas, against as many plain SDL_RenderTexture calls";

    public override void Run()
    {
        var renderers = Build();
        using var window = new GameWindow("sprites", Width, Height, silent: true);
        var plain = Plain(renderers);

        var timer = new TimedGraphics(Graphics.Device);
        Graphics.Device = timer;
        double start = 0, end = 0;
        // The loop raises these events during window.Step, so Ours finds fresh values in start and
        // end as soon as the step returns.
        GameLoop.Drawing += () => start = ThreadTime.Now;
        GameLoop.OverlayStarting += () => end = ThreadTime.Now;
        Cost Ours()
        {
            WaitForDevice();
            // The timer adds up over all calls, so it has to start from zero in each frame.
            timer.Seconds = 0;
            window.Step(1 / 60f);
            // If 5 ms pass between the two events and 2 ms of them are spent in the device, Code
            // is 3 ms and Submit 2 ms.
            return new Cost(end - start - timer.Seconds, timer.Seconds);
        }

        var standing = Least(Ours);
        AtMost("code, standing", standing.Code / plain.Code, 0.3);
        // The software driver limits this figure, whatever code calls it.
        AtMost("submitting", standing.Submit / plain.Submit, 0.85);
        // Move runs before the step, outside the timed stretch. The figure holds the cost of
        // drawing moved sprites, not of setting their positions.
        AtMost("code, all of them moving", Least(() => { Move(renderers); return Ours(); }).Code / plain.Code, 1.25);
        AtMost("bytes a frame", Bytes(() => GameLoop.Step(1 / 60f)), 0);
    }

    /// <summary>
    /// Measures the plain calls in a window of their own. The game's window must be open: it makes the C library keep freed memory,
    /// without which most of the time would go into clearing new pages.
    /// </summary>
    private static unsafe Cost Plain(SpriteRenderer[] renderers)
    {
        // SDL's renderer makes an OpenGL context of its own current. The game's context is
        // remembered here and restored below, or the engine's next calls would go to the wrong
        // one.
        var gameWindow = SDL_GL_GetCurrentWindow();
        var gameContext = SDL_GL_GetCurrentContext();
        var window = SDL_CreateWindow("plain sprites", Width, Height, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        var cost = Least(new PlainSprites(window, renderers).Draw);
        SDL_DestroyWindow(window);
        SDL_GL_MakeCurrent(gameWindow, gameContext);
        return cost;
    }

    /// <summary>
    /// Takes the minimum of each part separately, so the two may come from different frames. Slow
    /// first frames drop out, which makes a warm-up unnecessary.
    /// </summary>
    private static Cost Least(Func<Cost> frame)
    {
        var costs = Enumerable.Range(0, Rounds).Select(_ => frame()).ToArray();
        return new Cost(costs.Min(c => c.Code), costs.Min(c => c.Submit));
    }

    private static SpriteRenderer[] Build()
    {
        // The camera looks at the centre, (540, 960), with a half height of 960. One unit is then
        // one pixel, and the random positions below fill the window.
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = new Vector3(Width / 2, Height / 2, -10);
        (camera.Orthographic, camera.OrthographicSize) = (true, Height / 2);

        var atlas = new Texture2D(512, 512) { Name = "atlas" };
        atlas.Fill(Color.White);
        // The atlas is cut into 8 by 8 tiles: sprite 10 begins at x = 128, y = 64. At 16 pixels a
        // unit, a tile of 64 pixels is 4 units wide, the size that PlainSprites uses too.
        var sprites = Enumerable.Range(0, 64)
            .Select(i => new Sprite(atlas, new Rect(i % 8 * 64, i / 8 * 64, 64, 64), new Vector2(0.5f), 16)).ToArray();
        // The fixed seed gives the same positions and sorting orders in each run of the program.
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

    /// <summary>Draws the same sprites one by one with SDL's 2D renderer.</summary>
    private sealed unsafe class PlainSprites
    {
        private readonly SDL_Renderer* _renderer;
        private readonly SDL_Texture* _atlas;
        private readonly (SDL_FRect From, SDL_FRect To)[] _sprites;

        public PlainSprites(SDL_Window* window, SpriteRenderer[] renderers)
        {
            _renderer = SDL_CreateRenderer(window, "opengl");
            SDL_SetRenderVSync(_renderer, 0);
            var image = SDL_CreateSurface(512, 512, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888);
            SDL_ClearSurface(image, 1, 1, 1, 1);
            _atlas = SDL_CreateTextureFromSurface(_renderer, image);
            SDL_DestroySurface(image);
            // Positions are copied once, so moving the renderers later changes nothing here. SDL
            // wants the top left corner with y pointing down: a sprite centred at (100, 300) gets
            // x = 98 and y = 1920 - 300 - 2 = 1618.
            _sprites = [.. renderers.Select(r => (
                new SDL_FRect { x = r.Sprite!.Rect.X, y = r.Sprite.Rect.Y, w = 64, h = 64 },
                new SDL_FRect { x = r.Transform.Position.X - 2, y = Height - r.Transform.Position.Y - 2, w = 4, h = 4 }))];
        }

        public Cost Draw()
        {
            WaitForDevice();
            double start = ThreadTime.Now;
            foreach (var (from, to) in _sprites) SDL_RenderTexture(_renderer, _atlas, &from, &to);
            double called = ThreadTime.Now;
            // SDL only queues the texture calls, and the flush passes them on to OpenGL. That is
            // why the time up to here counts as Code and the flush as Submit. Presenting is in
            // neither.
            SDL_FlushRenderer(_renderer);
            double submitted = ThreadTime.Now;
            SDL_RenderPresent(_renderer);
            return new Cost(called - start, submitted - called);
        }
    }
}
