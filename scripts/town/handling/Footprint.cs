using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// The colored ground of a building that is being placed. It is green where the building may stand. Elsewhere each tile is shown, the
/// free ones green and the others red.
/// </summary>
public sealed class Footprint : IDisposable
{
    private const string Ground = "ui_dikuailv_1", FreeTile = "ui_dikuailv_2", TakenTile = "ui_dikuaihong_1";

    // How many tiles wider than the building the green ground is. Otherwise the building would hide it.
    private const float Rim = 0.9f;

    // The tiles are drawn over the building, which has to stay visible.
    private const float TileAlpha = 0.7f;

    private readonly Transform _building;
    private readonly int _size;
    private readonly CityGridObjectAsyncTemplate _ground;
    private readonly List<CityGridObjectAsyncTemplate> _tiles = [];

    public Footprint(Transform building, int size)
    {
        _building = building;
        _size = size;
        _ground = Square(size / 2f, size / 2f, size + Rim);
        _ground.Load(Ground);
        _ground.PlaySelectedEffect(0.7f);
    }

    /// <summary>Shows that the building may stand where it is.</summary>
    public void ShowFree()
    {
        _ground.visible = true;
        foreach (var tile in _tiles) tile.visible = false;
    }

    /// <summary>Shows which tiles are in the way.</summary>
    /// <param name="isFree">Tells whether the tile at x and y is free, counted from the building's own corner.</param>
    public void ShowTaken(Func<int, int, bool> isFree)
    {
        _ground.visible = false;
        for (int i = 0; i < _size * _size; i++)
        {
            int x = i % _size, y = i / _size;
            if (i == _tiles.Count)
            {
                _tiles.Add(Square(x + 0.5f, y + 0.5f, 1));
                _tiles[i].RendererAlphaSetter(TileAlpha);
            }
            _tiles[i].visible = true;
            _tiles[i].Load(isFree(x, y) ? FreeTile : TakenTile);
        }
    }

    public void Dispose()
    {
        _ground.Dispose();
        foreach (var tile in _tiles) tile.Dispose();
    }

    private CityGridObjectAsyncTemplate Square(float x, float y, float size) => new(_building, null, true, true, true, null)
    {
        position = CityUtils.CityGridPosToLocalPos(x, y, 0),
        scale = new Vector3(size * CityConst.CityTileRealWidth),
    };
}
