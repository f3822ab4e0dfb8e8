/*
 * Draws borders around groups of map squares, a new set for each step. Build opens the map stage
 * and waits for the border materials, which Show needs. Show turns each territory into points,
 * lets MapBoundComponent group them and makes one border object per group, which stays in _borders
 * until the next step clears it.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows territories of many shapes under the map camera, with all eight kinds of borders.</summary>
public sealed class BordersScene : VisualScene
{
    private readonly List<SceneObject> _borders = [];

    public override string About => "borders of territories: squares, steps, a ring, notches, corners that touch";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("one square, and two that overlap", () => Show([(0, 9, 3)], [(-2, -10, 3), (2, -6, 3)])),
        new("a ring, and a cross", () => Show(
            [.. from x in new[] { -5, 0, 5 } from y in new[] { -5, 0, 5 } where x != 0 || y != 0 select (x, y + 12, 2)],
            [(0, -12, 2), (5, -12, 2), (-5, -12, 2), (0, -7, 2), (0, -17, 2)])),
        new("steps of one grid, a narrow notch, corners that touch", () => Show(
            [(-2, 18, 3), (-1, 19, 3), (0, 20, 3), (1, 21, 3)], [(-3, 4, 2), (3, 4, 2), (0, -1, 2), (-3, -1, 2), (3, -1, 2)],
            [(-3, -18, 2), (2, -13, 2)])),
        new("all eight lines", () => Show([.. Enumerable.Range(0, 8).Select(i => new[] { (i / 4 * 8 - 4, 15 - i % 4 * 10, 3) })])),
    ];

    public override void Build()
    {
        _ = new MapStage(85);
        SelfCityDataBrdige.isInCity = false;
        bool isLoaded = false;
        MapBoundComponent.LoadMaterials(() => isLoaded = true);
        // The materials arrive through a callback, so Build waits here until it has run; the first
        // step could otherwise ask for materials that are not there yet.
        GameAssets.Until(() => isLoaded);
    }

    public override void Close() => MapStage.Close();

    /// <summary>Shows territories. Each gets the next kind of border. The positions of the squares are relative to the town.</summary>
    private void Show(params (int X, int Y, int Radius)[][] territories)
    {
        // The borders of the last step are separate objects and would stay on the map among the
        // new ones.
        foreach (var border in _borders) border.Destroy();
        _borders.Clear();
        var anchor = new Vector2Int(MapStage.CityGrid, MapStage.CityGrid);
        foreach (var (line, squares) in territories.Index())
        {
            var points = squares.Select((square, index) =>
            {
                var point = BoundPoint.Allocate();
                point.Init(anchor.X + square.X, anchor.Y + square.Y, index, square.Radius);
                return point;
            });
            // A territory can yield several groups, each with its own border, and they share one
            // line. The query in points is lazy, so it is turned into a list once; going through
            // it again would allocate its points again.
            foreach (var group in MapBoundComponent.GetBoundPointListMap([.. points]).Values)
            {
                var border = MapBoundComponent.CreateBound(group, anchor, null, true)!;
                border.Transform.Position = MapUtils.GlobalGridPosToWorldPos(anchor.X, anchor.Y) - new Vector3(0.5f, 0.5f, 0);
                MapBoundComponent.SetMaterial(border.GetComponent<MeshRenderer>()!, line);
                _borders.Add(border);
            }
        }
    }
}
