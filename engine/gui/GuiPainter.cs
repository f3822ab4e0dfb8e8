using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>Collects the controls of a frame and draws them over everything else.</summary>
internal static class GuiPainter
{
    private const float EdgeWidth = 2, DisabledAlpha = 0.55f;

    // Boxes are drawn first, then pictures, then texts, and the same again for overlays. So hundreds of controls need only a few
    // draw calls.
    private enum Sheet { Boxes, Pictures, Texts }

    private const int SheetsOfALevel = 3;

    private readonly record struct Run(Texture Texture, int FirstQuad, int QuadCount);

    private sealed record Batch(List<QuadVertex> Corners, List<Run> Runs);

    private static readonly Batch[] _batches = Array.ConvertAll(new int[2 * SheetsOfALevel], _ => new Batch([], []));
    private static readonly Batch _all = new([], []);
    private static readonly Stack<Rect> _clips = [];
    private static int _overlayDepth;

    /// <summary>The current clipping rectangle, in pixels.</summary>
    public static Rect Clip => _clips.TryPeek(out var clip) ? clip : WholeScreen;

    public static bool IsInOverlay => _overlayDepth > 0;

    private static Rect WholeScreen => new(0, 0, Screen.Width, Screen.Height);

    public static void BeginClip(Rect place) => _clips.Push(Clipped(Gui.ToPixels(place)));

    public static void EndClip() => _clips.Pop();

    public static void BeginOverlay()
    {
        _overlayDepth++;
        _clips.Push(WholeScreen);
    }

    public static void EndOverlay()
    {
        _overlayDepth--;
        _clips.Pop();
    }

    public static void Unclip()
    {
        _overlayDepth = 0;
        _clips.Clear();
    }

    public static Rect Clipped(Rect pixels)
    {
        var clip = Clip;
        float left = Math.Max(pixels.X, clip.X), top = Math.Max(pixels.Y, clip.Y);
        return new Rect(left, top, Math.Max(0, Math.Min(pixels.XMax, clip.XMax) - left),
            Math.Max(0, Math.Min(pixels.YMax, clip.YMax) - top));
    }

    public static void AddBox(Rect place, Color color, float cut = 0) => AddCutBox(Gui.ToPixels(place), color, cut * Gui.Scale);

    public static void AddFramedBox(Rect place, Color face, Color edge, float cut)
    {
        if (edge.A <= 0)
        {
            AddBox(place, face, cut);
            return;
        }
        var outer = Gui.ToPixels(place);
        float width = Math.Max(1, MathF.Round(EdgeWidth * Gui.Scale));
        AddCutBox(outer, edge, cut * Gui.Scale);
        AddCutBox(Rect.FromSides(outer.X + width, outer.Y + width, outer.XMax - width, outer.YMax - width), face, (cut - 1) * Gui.Scale);
    }

    /// <summary>Adds a small quadrilateral with its corners clockwise. It is left out when it would have to be clipped.</summary>
    public static void AddShape(Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color color)
    {
        a = a * Gui.Scale;
        b = b * Gui.Scale;
        c = c * Gui.Scale;
        d = d * Gui.Scale;
        var clip = Clip;
        if (clip.Contains(a) && clip.Contains(b) && clip.Contains(c) && clip.Contains(d)) AddPlain(a, b, c, d, color);
    }

    /// <summary>Draws a sprite in the middle of a square, as large as it fits.</summary>
    public static void AddPicture(Rect place, Sprite sprite)
    {
        var size = sprite.Rect.Size * (place.Width / Math.Max(sprite.Rect.Width, sprite.Rect.Height));
        AddRect(Sheet.Pictures, sprite.Texture, Gui.ToPixels(place with { Size = size, Center = place.Center }), sprite.UvRect,
            Color.White);
    }

    public static void AddGlyph(Rect pixels, Texture texture, Rect uv, Color color) => AddRect(Sheet.Texts, texture, pixels, uv, color);

    /// <summary>Called once a frame, after all controls were shown.</summary>
    public static void Draw()
    {
        foreach (var (corners, runs) in _batches)
        {
            foreach (var run in runs) _all.Runs.Add(run with { FirstQuad = run.FirstQuad + _all.Corners.Count / 4 });
            _all.Corners.AddRange(corners);
            corners.Clear();
            runs.Clear();
        }
        if (_all.Runs.Count == 0) return;
        Graphics.SetTarget(null);
        Graphics.ViewPixels();
        Graphics.Device.SendQuads(CollectionsMarshal.AsSpan(_all.Corners));
        foreach (var run in _all.Runs)
            Graphics.Device.Draw(new DrawCall
            {
                Look = new DrawLook { Material = DefaultMaterials.Sprite, Texture = run.Texture },
                FirstQuad = run.FirstQuad,
                QuadCount = run.QuadCount,
                ObjectToWorld = Matrix4x4.Identity,
            });
        _all.Corners.Clear();
        _all.Runs.Clear();
    }

    private static void AddCutBox(Rect pixels, Color color, float cut)
    {
        var box = Clipped(pixels);
        if (color.A <= 0 || box.Width <= 0 || box.Height <= 0) return;
        cut = Math.Clamp(cut, 0, Math.Min(box.Width, box.Height) / 2);
        float left = box.X, right = box.XMax, top = box.Y + cut, bottom = box.YMax - cut;
        AddPlain(new(left, bottom), new(left, top), new(right, top), new(right, bottom), color);
        if (cut == 0) return;
        AddPlain(new(left, top), new(left + cut, box.Y), new(right - cut, box.Y), new(right, top), color);
        AddPlain(new(left + cut, box.YMax), new(left, bottom), new(right, bottom), new(right - cut, box.YMax), color);
    }

    private static void AddPlain(Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color color) =>
        AddQuad(Sheet.Boxes, Texture2D.White, a, b, c, d, new Rect(0, 0, 1, 1), color);

    private static void AddRect(Sheet sheet, Texture texture, Rect pixels, Rect uv, Color color)
    {
        var seen = Clipped(pixels);
        if (seen.Width <= 0 || seen.Height <= 0) return;
        var perPixel = uv.Size / pixels.Size;
        uv = new Rect(uv.X + (seen.X - pixels.X) * perPixel.X, uv.Y + (pixels.YMax - seen.YMax) * perPixel.Y,
            seen.Width * perPixel.X, seen.Height * perPixel.Y);
        AddQuad(sheet, texture, new(seen.X, seen.YMax), seen.Position, new(seen.XMax, seen.Y), new(seen.XMax, seen.YMax), uv, color);
    }

    private static void AddQuad(Sheet sheet, Texture texture, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Rect uv, Color color)
    {
        var (corners, runs) = _batches[(int)sheet + (IsInOverlay ? SheetsOfALevel : 0)];
        if (runs.Count == 0 || !ReferenceEquals(runs[^1].Texture, texture)) runs.Add(new Run(texture, corners.Count / 4, 0));
        runs[^1] = runs[^1] with { QuadCount = runs[^1].QuadCount + 1 };
        color *= Gui.Tint;
        if (!Gui.Enabled && sheet != Sheet.Boxes) color.A *= DisabledAlpha;
        Color32 packed = color;

        // The graphics device expects y to run upwards.
        float height = Screen.Height;
        corners.Add(new QuadVertex(new(a.X, height - a.Y, 0), new(uv.XMin, uv.YMin), packed));
        corners.Add(new QuadVertex(new(b.X, height - b.Y, 0), new(uv.XMin, uv.YMax), packed));
        corners.Add(new QuadVertex(new(c.X, height - c.Y, 0), new(uv.XMax, uv.YMax), packed));
        corners.Add(new QuadVertex(new(d.X, height - d.Y, 0), new(uv.XMax, uv.YMin), packed));
    }
}
