/*
 * Builds a fixed picture in which sprites, stretched sprites, a triangle, texts and a mosaic are
 * layered by their sorting orders alone. Build creates everything in code, from a painted texture
 * and the engine's white one, and keeps only the camera. The steps then change that camera and
 * nothing else, so they need Build to have run. Their effects add up: the view that comes nearer
 * is still moved and turned.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows sprites, a mesh and texts in a common order, seen by a moving camera.</summary>
public sealed class DrawingScene : VisualScene
{
    /// <summary>The number of tiles in the mosaic, which is more than fits into one draw call.</summary>
    public const int Tiles = 400;

    private Camera _camera = null!;

    public override string About => "sprites, a mesh and texts in one order, and a camera that moves";

    /// <summary>
    /// Lays tiles out in rows of 40, centred on x = 0 and growing downwards. Tile 41 is in column 1
    /// of row 1, at x = (1 - 19.5) * 0.24 = -4.44 and y = -6.8 - 0.24 = -7.04. The row comes from
    /// an integer division, so the order of the operators matters.
    /// </summary>
    public static Vector3 TilePlace(int tile) => new((tile % 40 - 19.5f) * 0.24f, -6.8f - tile / 40 * 0.24f, 0);
    /// <summary>
    /// Red falls and blue rises along a row, and green rises from row to row. The last tile, 399,
    /// gets 0.22, 0.8625 and 0.85, so all parts stay between 0 and 1.
    /// </summary>
    public static Color TileColor(int tile) => new(1 - tile % 40 / 50f, 0.3f + tile / 40 / 16f, 0.2f + tile % 40 / 60f);

    public override void Build()
    {
        _camera = new SceneObject("Camera").AddComponent<Camera>();
        _camera.Transform.Position = new Vector3(0, 0, -10);
        _camera.Orthographic = true;
        _camera.OrthographicSize = 9.6f;
        _camera.BackgroundColor = Color.FromHex(0x17343D);

        var texture = new Texture2D(64, 64) { Name = "tile" };
        // The first matching case wins: the dark edge, then the band at high y, then the one at
        // high x. The pattern differs on all four sides, so a flipped or turned picture can be
        // told apart.
        for (int y = 0; y < 64; y++)
            for (int x = 0; x < 64; x++)
                texture.SetPixel(x, y, x < 4 || y < 4 ? Color.FromHex(0x1D1529) : y > 48 ? Color.FromHex(0xFFC65A) : x > 48
                    ? Color.FromHex(0xA5341A) : Color.FromHex(0xF26B2A));
        var sprite = new Sprite(texture, 64);
        // The sprites are one unit wide but only 0.6 apart, so they overlap and the rising order
        // becomes visible.
        for (int i = 0; i < 5; i++) AddSprite(sprite, new Vector3(i * 0.6f - 3, 5 + i * 0.3f, 0), i);

        var bordered = new Sprite(texture, new Rect(0, 0, 64, 64), new Vector2(0.5f), 64, new Vector4(16));
        foreach (var (mode, x) in new[] { (SpriteDrawMode.Sliced, -2.5f), (SpriteDrawMode.Tiled, 2.5f) })
        {
            var stretched = AddSprite(bordered, new Vector3(x, 1.5f, 0), 0);
            (stretched.DrawMode, stretched.Size) = (mode, new Vector2(4, 2.5f));
        }

        var mesh = new Mesh
        {
            Vertices = [new(-2, -1.5f, 0), new(0, 1.5f, 0), new(2, -1.5f, 0)],
            Colors = [new(0x4F, 0xE0, 0xC8, 255), Color32.White, new(0xB5, 0x32, 0x1F, 255)],
            Triangles = [0, 1, 2],
        };
        var triangle = new SceneObject("triangle").AddComponent<MeshRenderer>();
        // Order 2 puts the triangle above the sprites of orders 0 and 1 and below those of 3 and
        // 4, which it partly covers.
        triangle.Transform.Position = new Vector3(-1, 6, 0);
        (triangle.Mesh, triangle.SortingOrder) = (mesh, 2);

        AddText("Hold the wall!\n守住城墙，守住火种。", new Vector3(0, -2, 0), 1);
        AddText("The quick brown fox jumps over the lazy dog 0123456789", new Vector3(0, -4, 0), 0.36f);
        AddText("夜幕降临，亡者行走，唯有此城火光不灭。", new Vector3(0, -5, 0), 0.36f);
        AddText("smallest 最小的文字", new Vector3(0, -6, 0), 0.28f);

        // Dividing the width by 0.2 makes a tile 0.2 units wide whatever the size of the white
        // texture, which leaves gaps of 0.04 in the grid of 0.24.
        var tile = new Sprite(Texture2D.White, Texture2D.White.Width / 0.2f);
        for (int i = 0; i < Tiles; i++) AddSprite(tile, TilePlace(i), 20).Color = TileColor(i);
    }

    public override IEnumerable<SceneStep> Steps =>
    [
        new("stands", static () => { }),
        new("moves", () => _camera.Transform.Position += new Vector3(1, 2, 0)),
        new("turns", () => _camera.Transform.LocalEulerAngles = new Vector3(0, 0, 20)),
        new("nears", () => _camera.OrthographicSize = 4),
    ];

    private static SpriteRenderer AddSprite(Sprite sprite, Vector3 position, int order)
    {
        var renderer = new SceneObject("sprite").AddComponent<SpriteRenderer>();
        renderer.Transform.Position = position;
        (renderer.Sprite, renderer.SortingOrder) = (sprite, order);
        return renderer;
    }

    private static void AddText(string text, Vector3 position, float size)
    {
        var renderer = new SceneObject("text").AddComponent<TextRenderer>();
        renderer.Transform.Position = position;
        renderer.Text = text;
        renderer.Size = size;
        renderer.Color = Color.FromHex(0xFFF1CF);
        renderer.SortingOrder = 10;
    }
}
