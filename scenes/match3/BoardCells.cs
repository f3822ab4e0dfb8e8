/*
 * Redraws the whole board once per frame from the battle's current map. OnLateFrame walks the
 * cells, and each one gives a background square followed by its elements, all of which pass
 * through Add. Add takes renderers from a list that grows on demand, and _used counts those taken
 * in this frame. The ones left over are blanked at the end, so nothing from the previous frame
 * stays visible. One world unit is one cell, and cell (0, 0) begins at the origin.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Draws the board of a <see cref="BoardGame"/>: plain pieces as colored squares, all other elements as pictures.</summary>
public sealed class BoardCells : Component
{
    private const float PixelsPerCell = 128;

    // The colors of the plain pieces A to F.
    private static readonly Color[] _colors =
        [Color.FromHex(0x49A5EE), Color.FromHex(0xFFBF36), Color.FromHex(0xF1E6D2), Color.FromHex(0x74C943), Color.FromHex(0xE8402A), Color.FromHex(0x8B5CE0)];

    /// <summary>
    /// Searched in this order; the first atlas that has a picture of the wanted name wins.
    /// </summary>
    private static readonly string[] _atlases = ["Match3/SpriteAtlas/Elements", "Match3/SpriteAtlas/Elements2", "Match3/SpriteAtlas/ElementsGuide"];

    private readonly Sprite _square = new(Texture2D.White, Texture2D.White.Width);
    private readonly Dictionary<string, Sprite?> _pictures = [];
    private readonly List<SpriteRenderer> _renderers = [];
    private BoardGame _game = null!;
    private int _used;

    private void OnFirstFrame() => _game = GetComponent<BoardGame>()!;

    private void OnLateFrame()
    {
        _used = 0;
        foreach (var cell in _game.Battle.Map.GetAllCell())
            if (cell != null)
                Draw(cell);
        // A coordinate with a negative x counts as no selection. Order 1 puts the highlight above
        // the backgrounds at 0 and below the elements, which begin at 2.
        if (_game.Battle.Flow.lastTapCoordinate is { x: >= 0 } chosen) DrawSquare(chosen, 1, Color.White with { A = 0.5f }, order: 1);
        for (int i = _used; i < _renderers.Count; i++) _renderers[i].Sprite = null;
    }

    private void Draw(ZEraseCell cell)
    {
        var co = cell.coordinate;
        // Cells that are temporarily blocked have a lighter background.
        DrawSquare(co, 0.97f, Color.FromHex(cell.IsBlocked ? 0x4E8F94u : 0x0F2830u), order: 0);
        // The list is walked from its end, so its first layer is drawn on top: of three layers,
        // index 2 gets order 2 and index 0 gets order 4. An element found in several cells is
        // drawn only at the cell that equals its own coordinate.
        for (int i = ZElementLayerSort.AllLayerList.Length - 1, order = 2; i >= 0; i--, order++)
            if (cell.Get(ZElementLayerSort.AllLayerList[i], ZCellShape.CENTER) is { } element && element.coordinate == co)
                Draw(element, order);
    }

    private void Draw(ZEraseElement element, int order)
    {
        var size = new Vector2(element.Width, element.Height);
        var middle = new Vector2(element.coordinate.x, element.coordinate.y) + size / 2;
        // The position of a moving element is in pixels, so 320 becomes 2.5 cells.
        if (element.dropInfo.hasMove) middle = element.dropInfo.position / PixelsPerCell;

        if (ZEraseDefine.IsNormalElement(element.name))
        {
            // The index needs the normal names to follow NORMAL_A without gaps, in the order of
            // _colors.
            Add(_square, middle, new Vector2(0.82f), _colors[element.name - ZElementName.NORMAL_A], order);
        }
        else if (FindPicture(element.resource) is { } picture)
        {
            Add(picture, middle, size * 0.94f, Color.White, order);
        }
    }

    private void DrawSquare(ZCoordinate co, float size, Color color, int order) =>
        Add(_square, new Vector2(co.x + 0.5f, co.y + 0.5f), new Vector2(size), color, order);

    private void Add(Sprite sprite, Vector2 middle, Vector2 size, Color color, int order)
    {
        if (_used == _renderers.Count) _renderers.Add(new SceneObject("cell").AddComponent<SpriteRenderer>());
        var renderer = _renderers[_used++];
        renderer.Sprite = sprite;
        renderer.Color = color;
        renderer.SortingOrder = order;
        // The scale is the wanted size divided by the sprite's own size. The scaled center is
        // subtracted from the position below, so the picture is centered on the given point
        // wherever its pivot lies.
        var scale = size / sprite.LocalRect.Size;
        renderer.Transform.LocalScale = new Vector3(scale, 1);
        renderer.Transform.Position = new Vector3(middle - sprite.LocalRect.Center * scale, 0);
    }

    private Sprite? FindPicture(string name)
    {
        if (_pictures.TryGetValue(name, out var known)) return known;
        Sprite? found = null;
        foreach (string atlas in _atlases) found ??= BuiltInAssets.Load<SpriteAtlas>(atlas)?.GetSprite(name);
        // A miss is stored as null too, so an unknown name does not search the atlases again in
        // each frame.
        return _pictures[name] = found;
    }
}
