/*
 * Scatters moths over a grid of 5 by 9 cells and registers each in a CullingTable by its x and z.
 * A step calls Light, which moves the flame, asks the table for the cells around it and brightens
 * the moths listed there. Whole cells count, not distances, so a lit moth can be farther away than
 * a dark one. The nested Lines component outlines the chosen cells every frame, through the
 * DebugLinesView on the same object.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>
/// Shows how a grid finds what is near a place. Moths stand on the ground, seen from above; those in the cells around a flame are lit.
/// </summary>
public sealed class NeighborsScene : VisualScene
{
    private const float Cell = 200;
    private const int Columns = 5, Rows = 9, Range = 1;

    private static readonly Color _dark = new(0.4f, 0.4f, 0.4f);

    private readonly CullingTable _table = new(Cell, Columns, Rows);
    private readonly List<SpriteRenderer> _moths = [];
    private Lines _lines = null!;

    public override string About => "moths on a grid, seen from above; those in the cells around the flame are lit";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("in the middle", () => Light(500, 900), 0.1f),
        new("in a corner", () => Light(80, 100), 0.1f),
    ];

    public override void Build()
    {
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        // Hangs above the middle of the grid, at x = 500 and z = 900, and looks straight down.
        camera.Transform.SetPositionAndRotation(new Vector3(Columns * Cell / 2, 10, Rows * Cell / 2), Rotation.FromEuler(90, 0, 0));
        camera.Orthographic = true;
        camera.OrthographicSize = 950;
        camera.BackgroundColor = UiKit.Night;
        _lines = new SceneObject("lines").AddComponent<DebugLinesView>().AddComponent<Lines>();
        // The view turns lines into quads with this camera, so it must be set before the first
        // frame draws any.
        _lines.GetComponent<DebugLinesView>()!.Camera = camera;
        // The fixed seed puts the moths in the same places on every run, so pictures can be
        // compared.
        var random = new Random(4);
        for (int i = 0; i < 60; i++)
        {
            var moth = Stand("art/pieces/moth", random.NextSingle() * Columns * Cell, random.NextSingle() * Rows * Cell);
            _moths.Add(moth);
            // The table gets the position once. The moths stay where they are, so no later update
            // is needed.
            _table.AddObject(moth, moth.Transform.Position.X, moth.Transform.Position.Z, 0, 0);
        }
        // Lines reads the flame in every frame, so it must be set before Build ends. Light gives
        // it its real place.
        _lines.Flame = Stand("art/pieces/flame", 0, 0).Transform;
    }

    private static SpriteRenderer Stand(string art, float x, float z)
    {
        var picture = new SceneObject(art).AddComponent<SpriteRenderer>();
        picture.Sprite = BuiltInAssets.Load<Sprite>(art);
        picture.Transform.SetPositionAndRotation(new Vector3(x, 0, z), Rotation.FromEuler(90, 0, 0));
        // Scales the picture to a height of 70 units, whatever the size of its sprite.
        picture.Transform.LocalScale = new Vector3(70 / picture.Sprite!.LocalRect.Height);
        return picture;
    }

    private void Light(float x, float z)
    {
        _lines.Flame.Position = new Vector3(x, 0, z);
        _lines.Cells = _table.GetPositionsAround(_table.GetPosition(_lines.Flame.Position), Range)!;
        // A cell without a list counts as empty. The set makes the test for each moth below quick.
        var near = _lines.Cells.SelectMany(cell => _table.GetDataList(cell) ?? []).ToHashSet();
        foreach (var moth in _moths) moth.Color = near.Contains(moth) ? Color.White : _dark;
    }

    /// <summary>Draws the cells around the flame, and a circle around the flame itself.</summary>
    private sealed class Lines : Component
    {
        public Transform Flame { get; set; } = null!;
        public List<Vector2> Cells { get; set; } = [];

        private void OnFrame()
        {
            // The view forgets its lines after each frame, so they are drawn anew. Adding a half
            // gives the centre of a cell: cell (2, 4) has its centre at (500, 900).
            foreach (var cell in Cells)
                DebugDrawUtil.DrawRect(new Vector3(cell.X + 0.5f, 0, cell.Y + 0.5f) * Cell, Cell, Cell, UiKit.Mist);
            DebugDrawUtil.DrawCircle(Flame.Position, Cell / 2, UiKit.Glow);
        }
    }
}
