using System.Numerics;
using Game.MapCore.PathFinder;

/// <summary>The path finder's grid for the people of the town.</summary>
public static class TownPaths
{
    private static PathFinderManager Grid => PathFinderManager.instance;

    public static Vector3 PlaceOf(MapCell cell) => TownGrid.ToWorld((cell.x + 1) / 2f, (cell.y + 1) / 2f);

    public static MapCell? CellAt(Vector3 place)
    {
        var tile = TownGrid.FromWorld(place);
        return Grid.GetCellByLocalPos(Cinderhold.CityUtils.CityGridPosToLocalPos(tile.X, tile.Y, 0));
    }

    /// <summary>Clears the grid and adds the wall, with an opening at the gate.</summary>
    public static void Enclose(TownWall wall)
    {
        Grid.Initialize(true);
        foreach (var side in wall.Sides)
        {
            int x = AreaSet.FirstTile(side.Column), y = AreaSet.FirstTile(side.Row), last = AreaSet.Tiles - 1;
            Grid.AddWallBlock(side.OutX > 0 ? x + last : x, side.OutY > 0 ? y + last : y, AreaSet.Tiles, side.Direction);
            // The lower sides begin one cell after their corner, where a figure could otherwise slip through diagonally.
            if (side.Direction == WallSide.LowerLeft) Grid.GetFinder()!.AddBlock(2 * x - 1, 2 * y - 1);
        }
        if (wall.Gate is { } gate) Grid.AddGate((int)gate.Middle.X, (int)gate.Middle.Y - 1, 1, gate.Direction);
    }
}
