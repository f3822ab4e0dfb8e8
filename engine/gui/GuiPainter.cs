using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>Collects what the immediate-mode interface shows in a frame, and draws it over everything else.</summary>
internal static class GuiPainter
{
    private readonly record struct Run(Texture Texture, int FirstQuad, int QuadCount);

    private static readonly List<QuadVertex> _corners = [];
    private static readonly List<Run> _runs = [];
    private static readonly TextLayout _layout = new();

    public static void AddBox(Rect place, Color color) => Add(Texture2D.White, place, new Rect(0, 0, 1, 1), color);

    public static void AddText(Rect place, string text, GuiStyle style)
    {
        var font = Font.Default;
        var size = Measure(text, style);
        float top = place.Y + (place.Height - size.Y) * ((int)style.Alignment / 3 * 0.5f);
        for (int i = 0; i < _layout.Lines.Length; i++)
        {
            var line = _layout.Lines[i];
            float left = MathF.Round(place.X + (place.Width - line.Width) * ((int)style.Alignment % 3 * 0.5f));
            float baseline = MathF.Round(top + i * _layout.Pitch + style.FontSize * 0.88f);
            foreach (ref readonly var piece in _layout.Pieces.Slice(line.First, line.Count))
            {
                if (piece.Code <= ' ') continue;
                var glyph = font.GetGlyph(piece.Code, style.FontSize, style.FontStyle);
                var at = new Rect(left + MathF.Round(piece.X) + glyph.Place.X, baseline - glyph.Place.YMax, glyph.Place.Width, glyph.Place.Height);
                Add(font.Texture, at, glyph.Uv, style.TextColor);
            }
        }
    }

    /// <summary>Width and height of a text.</summary>
    public static Vector2 Measure(string text, GuiStyle style)
    {
        _layout.Read(text, new TextSettings { Font = Font.Default, Style = style.FontStyle });
        _layout.Break(style.FontSize, float.MaxValue);
        return _layout.Printed;
    }

    /// <summary>Called once a frame, after all have shown what they have to show.</summary>
    public static void Draw()
    {
        if (_runs.Count == 0) return;
        Graphics.SetTarget(null);
        Graphics.ViewPixels();
        Graphics.Device.SendQuads(CollectionsMarshal.AsSpan(_corners));
        foreach (var run in _runs)
            Graphics.Device.Draw(new DrawCall { Look = new DrawLook { Material = DefaultMaterials.Sprite, Texture = run.Texture }, FirstQuad = run.FirstQuad, QuadCount = run.QuadCount, ObjectToWorld = Matrix4x4.Identity });
        _corners.Clear();
        _runs.Clear();
    }

    private static void Add(Texture texture, Rect place, Rect uv, Color color)
    {
        // From here on y runs upwards, as the graphics card has it.
        float left = place.X, right = place.XMax, top = Screen.Height - place.Y, low = top - place.Height;
        if (_runs.Count == 0 || !ReferenceEquals(_runs[^1].Texture, texture)) _runs.Add(new Run(texture, _corners.Count / 4, 0));
        _runs[^1] = _runs[^1] with { QuadCount = _runs[^1].QuadCount + 1 };
        _corners.Add(new QuadVertex(new(left, low, 0), new(uv.XMin, uv.YMin), color));
        _corners.Add(new QuadVertex(new(left, top, 0), new(uv.XMin, uv.YMax), color));
        _corners.Add(new QuadVertex(new(right, top, 0), new(uv.XMax, uv.YMax), color));
        _corners.Add(new QuadVertex(new(right, low, 0), new(uv.XMax, uv.YMin), color));
    }
}
