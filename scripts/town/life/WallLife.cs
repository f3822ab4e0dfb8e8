using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// The figures outside the wall: the dead along its two front sides, stragglers at its front corner, and the soldiers at the gate.
/// Once all land is won, only the soldiers are left.
/// </summary>
public sealed class WallLife : IDisposable
{
    private const int DeadAtGate = 1;

    // The middle of each straggler's range, relative to the wall's front corner.
    private static readonly Vector3[] _yards = [new(0, -0.05f, 0), new(-0.05f, -0.035f, 0)];

    // The soldiers' posts relative to the gate, in tiles: outward, and along the wall.
    private static readonly Vector2[] _posts = [new(1.9f, 2.4f), new(1.9f, -2.6f), new(1.9f, 4.4f)];

    public static int MostSoldiers => _posts.Length;

    private readonly Transform _root = new SceneObject("WallLife").Transform;
    private readonly List<WallBand> _bands = [];
    private readonly List<GateSoldier> _soldiers = [];
    private readonly List<SceneObject> _props = [];
    private readonly WallSide? _gate;

    public WallLife(TownScenery land)
    {
        var wall = land.Wall;
        _root.SetParent(land.Root, false);
        _gate = wall.Gate;
        if (_gate != null)
        {
            // No dead are added at the gate if the guards of the next area already stand there.
            bool isFree = land.Next is { } next && AreaSet.Under(_gate.Middle + _gate.Outward) != next.Area;
            _bands.Add(new WallBand(_root, wall, _gate, 1, isFree ? DeadAtGate : 0));
        }
        if (land.Next != null) AddDeadInFront(wall);
    }

    /// <summary>Adds soldiers at the gate until the given number is reached or all posts are taken.</summary>
    public void Post(int soldiers, bool cheer)
    {
        while (_gate != null && _soldiers.Count < Math.Min(soldiers, _posts.Length))
        {
            var post = _posts[_soldiers.Count];
            _soldiers.Add(new GateSoldier(_root, _gate.Middle + _gate.Outward * post.X + _gate.Along * post.Y, _bands[0], cheer));
        }
    }

    public void Dispose()
    {
        foreach (var soldier in _soldiers) soldier.Dispose();
        foreach (var band in _bands) band.Dispose();
        foreach (var prop in _props) MapProps.Remove(prop);
        _root.SceneObject.Destroy();
    }

    private void AddDeadInFront(TownWall wall)
    {
        // The sides are sorted by their coordinates, so the first match is the lowest one.
        var first = wall.Sides.Find(side => side.Direction == WallSide.LowerRight)!;
        int length = wall.Sides.FindAll(side => side.Direction == WallSide.LowerRight && side.Row == first.Row).Count;
        _bands.Add(new WallBand(_root, wall, first, length, WallBand.BySettings));
        _props.Add(MapProps.Put("CityPrefab/Wall/WallGroans", _root, Vector3.Zero));

        // Stragglers are drawn above all buildings, so they are placed where no building is in front of them.
        var corner = TownGrid.ToWorld(AreaSet.FirstTile(first.Column), AreaSet.FirstTile(first.Row));
        foreach (var offset in _yards)
        {
            var yard = new SceneObject("yard").Transform;
            yard.SetParent(_root, false);
            yard.Position = corner + offset;
            _props.Add(MapProps.Put("CityPrefab/Wall/Straggler", yard, yard.Position));
            _props[^1].GetComponent<WallZombieAnimController_NEW>()!.StartAnim();
        }
    }
}
