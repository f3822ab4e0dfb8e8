using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>A band of the dead that wanders along a straight stretch of the wall and attacks it.</summary>
public sealed class WallBand : IDisposable
{
    public const int BySettings = -1;

    // Distances from the middle of the wall, in tiles.
    private const float StrikesFrom = 1.35f, WandersFrom = 1.8f, WanderDepth = 2, SoldiersGround = 3;

    private readonly WallSurroundZombieSpwan _spawner;

    /// <param name="first">The stretch's side with the lowest coordinates.</param>
    /// <param name="sides">The length of the stretch, as a number of areas.</param>
    /// <param name="count">The number of the dead, or <see cref="BySettings"/>.</param>
    public WallBand(Transform root, TownWall wall, WallSide first, int sides, int count)
    {
        // The band's x axis runs along the wall, and its y axis points towards the town.
        float tile = CityConst.CityTileRealWidth, half = (sides * AreaSet.Tiles / 2f - 1) * tile;
        var middle = first.Middle + first.Along * ((sides - 1) * AreaSet.Tiles / 2f) + first.Outward * TownWall.Offset;
        var band = MapProps.Put("CityPrefab/Wall/WallBand", root, TownGrid.ToWorld(middle.X, middle.Y)).Transform;
        band.LocalEulerAngles = new Vector3(0, 0, 225 - 90 * first.Direction);

        _spawner = band.GetComponent<WallSurroundZombieSpwan>()!;
        float nearest = first == wall.Gate ? WandersFrom + SoldiersGround : WandersFrom;
        _spawner.minPos = _spawner.newBornMinPosAttack = new Vector2(-half, -(nearest + WanderDepth) * tile);
        _spawner.maxPos = _spawner.newBornMaxPosAttack = new Vector2(half, -nearest * tile);
        _spawner.minPosAttack = new Vector2(-half, -StrikesFrom * tile);
        _spawner.maxPosAttack = new Vector2(half, -StrikesFrom * tile);
        _spawner.useSettingCount = count == BySettings;
        _spawner.minSpawn = _spawner.maxSpawn = count;
        foreach (var piece in wall.Pieces) AddTarget(piece, band.InverseTransformPoint(piece.Transform.Position));
        _spawner.Spawn("0");
    }

    /// <summary>Returns the position of the member of the band that is nearest to a place; null if the band is empty.</summary>
    public Vector3? NearestTo(Vector3 place)
    {
        Vector3? nearest = null;
        var dead = _spawner.zombieParent!.Transform;
        for (int i = 0; i < dead.ChildCount; i++)
        {
            var one = dead.GetChild(i).Position;
            if (nearest == null || Vector3.Distance(one, place) < Vector3.Distance(nearest.Value, place)) nearest = one;
        }
        return nearest;
    }

    /// <summary>Makes all members leave the wall and wander off.</summary>
    public void Scatter() => _spawner.SetZombieState(WallZombieState.Wander);

    public void Dispose()
    {
        _spawner.Dispose();
        MapProps.Remove(_spawner.SceneObject);
    }

    private void AddTarget(SceneObject piece, Vector3 place)
    {
        float tile = CityConst.CityTileRealWidth, half = AreaSet.Tiles * tile / TownWall.PiecesPerSide / 2;
        if (MathF.Abs(place.Y) > tile / 2) return;
        var shudder = piece.GetComponentInChildren<TweenPosition>()!;
        _spawner.tweenPositions.Add(shudder);
        _spawner.wallAttackedInfos.Add(
            new WallAttackedInfo { leftRange = place.X - half, rightRange = place.X + half, tweener = shudder, xBound = true });
    }
}
