using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

/// <summary>The wall around the won land, with its gate on the lower left side.</summary>
public sealed class TownWall(Transform root)
{
    /// <summary>The distance between the won land and the middle of the wall, in tiles.</summary>
    public const float Offset = 0.45f;
    public const int PiecesPerSide = 3;

    private const int GateRow = AreaSet.Side / 2 - 1;
    private const float SecondsBetweenPieces = 0.05f;

    private Dictionary<string, SceneObject> _pieces = [];

    public List<WallSide> Sides { get; } = [];
    public WallSide? Gate { get; private set; }
    public IEnumerable<SceneObject> Pieces => _pieces.Values;

    /// <param name="delay">The delay in seconds after which the changed pieces are animated; 0 changes them at once.</param>
    public void Surround(ulong won, float delay)
    {
        FindSides(won);
        var old = _pieces;
        _pieces = [];
        int risen = 0;
        foreach (var side in Sides)
            for (int i = 0; i < PiecesPerSide; i++)
            {
                string kind = side == Gate && i == PiecesPerSide / 2 ? "WallGate" : side.OutX == 0 ? "WallRising" : "WallFalling";
                Stand(kind, side.Middle + side.Outward * Offset + side.Along * ((i - PiecesPerSide / 2) * AreaSet.Tiles / (float)PiecesPerSide));
            }
        foreach (var corner in Corners(won)) Stand("WallCorner", corner);
        foreach (var piece in old.Values) MapProps.Sink(piece, delay);

        void Stand(string kind, Vector2 tile)
        {
            string key = $"{kind} {(int)(tile.X * 10)} {(int)(tile.Y * 10)}";
            if (old.TryGetValue(key, out var piece)) old.Remove(key);
            else
            {
                piece = MapProps.Put("CityPrefab/Wall/" + kind, root, TownGrid.ToWorld(tile.X, tile.Y));
                if (delay > 0) MapProps.Rise(piece, delay + ++risen * SecondsBetweenPieces);
            }
            _pieces[key] = piece;
        }
    }

    public void OpenGate()
    {
        foreach (var piece in Pieces)
            if (piece.Transform.Find("open") is { } open)
            {
                open.SceneObject.SetActive(true);
                piece.Transform.Find("picture")!.SceneObject.SetActive(false);
            }
    }

    /// <summary>Returns the corners of the wall: the points at which one or three of the four adjacent areas are won.</summary>
    private static List<Vector2> Corners(ulong won)
    {
        var corners = new List<Vector2>();
        for (int column = 0; column <= AreaSet.Side; column++)
            for (int row = 0; row <= AreaSet.Side; row++)
            {
                int count = 0;
                var outward = Vector2.Zero;
                for (int x = -1; x <= 0; x++)
                    for (int y = -1; y <= 0; y++)
                    {
                        if (!AreaSet.Has(won, column + x, row + y)) continue;
                        count++;
                        outward -= new Vector2(2 * x + 1, 2 * y + 1);
                    }
                if (count % 2 == 1) corners.Add(new Vector2(AreaSet.FirstTile(column), AreaSet.FirstTile(row)) + outward * Offset);
            }
        return corners;
    }

    private void FindSides(ulong won)
    {
        Sides.Clear();
        for (int area = 0; area < AreaSet.Count; area++)
            for (int direction = 0; direction < 4 && AreaSet.Has(won, area); direction++)
            {
                var side = new WallSide(area % AreaSet.Side, area / AreaSet.Side, direction);
                if (!AreaSet.Has(won, side.Column + side.OutX, side.Row + side.OutY)) Sides.Add(side);
            }
        Gate = Sides.Find(side => side.Direction == WallSide.LowerLeft && side.Row == GateRow);
    }
}
