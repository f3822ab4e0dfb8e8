using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework.Map;

/// <summary>
/// An object of the world in the map's quadtree. Its entity finds the object's data in the context of the display record.
/// </summary>
public sealed class WorldElement : MapElement
{
    /// <param name="grids">The part of the ground that the object's picture covers.</param>
    public WorldElement(MapObjectDisplayType kind, int id, object thing, Rect grids, int lastLevel)
    {
        Thing = thing;
        _display.type = (byte)kind;
        _display.signature = id;
        _display.context = thing;
        maximumLevel = (byte)lastLevel;
        width = grids.Width;
        height = grids.Height;
        position = grids.Center - new Vector2(MapUtils.userMapCityX, MapUtils.userMapCityY);
    }

    public object Thing { get; }
}
