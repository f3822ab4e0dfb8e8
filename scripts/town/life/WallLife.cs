using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Who is outside the wall: the dead along its two near sides, stragglers before its nearest corner, and the soldiers.</summary>
public sealed class WallLife : IDisposable
{
    private const int DeadAtGate = 1;

    // Where each straggler roams, from the wall's nearest corner.
    private static readonly Vector3[] _yards = [new(0, -0.05f, 0), new(-0.05f, -0.035f, 0)];

    // In tiles from the gate: outward, and along the wall.
    private static readonly Vector2[] _posts = [new(1.9f, 2.4f), new(1.9f, -2.6f), new(1.9f, 4.4f)];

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
            // The guards of the next area are company enough.
            bool isGuarded = AreaSet.Under(_gate.Middle + _gate.Outward) == (land.Next?.Area ?? AreaSet.Count);
            _bands.Add(new WallBand(_root, wall, _gate, 1, isGuarded ? 0 : DeadAtGate));
        }

        // The sides are listed from the lowest area on.
        var first = wall.Sides.Find(side => side.Direction == WallSide.LowerRight)!;
        int length = wall.Sides.FindAll(side => side.Direction == WallSide.LowerRight && side.Row == first.Row).Count;
        _bands.Add(new WallBand(_root, wall, first, length, WallBand.BySettings));
        _props.Add(MapProps.Put("CityPrefab/Wall/WallGroans", _root, Vector3.Zero));

        // A crowd is drawn over all that stands, so its place is where nothing stands in front of it.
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

    /// <summary>Posts soldiers at the gate until there are so many, or all posts are taken.</summary>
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
}
