using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using Game.MapCore.PathFinder;

/// <summary>The figure of a worker. It walks around obstacles.</summary>
public sealed class Townsman : IDisposable
{
    private const float UnitsPerSecond = 0.03f;

    private readonly SceneObject _figure;
    private readonly CityNpcSkin _skin;
    private PathAsyncRequest? _request;
    private Tween? _doing;

    public Townsman(Transform root, MapCell start)
    {
        _figure = MapProps.Put("CityPrefab/Figures/Worker", root, TownPaths.PlaceOf(start));
        _skin = _figure.GetComponent<CityNpcSkin>()!;
    }

    public Transform Transform => _figure.Transform;

    /// <summary>Stops the current activity, and starts to walk as soon as the path is found.</summary>
    public void WalkTo(MapCell? target, Action arrived)
    {
        Stop();
        PathAsyncRequest? request = null;
        _request = request = new PathAsyncRequest(TownPaths.CellAt(Transform.Position), target, path =>
        {
            // The path finder still answers a canceled request if its thread was already working on it.
            if (_request == request) Follow(path ?? [], arrived);
        }, false);
        PathFinderProcessor.instance.Request(request);
    }

    /// <summary>Hammers at a place until the next command.</summary>
    public void WorkAt(Vector3 place)
    {
        Face(place);
        _skin.animator!.Play("work");
    }

    public void Rest(float seconds, Action rested)
    {
        Stop();
        _doing = Tweens.Call(seconds, rested).WithLink(_figure);
    }

    public void Dispose()
    {
        Stop();
        MapProps.Remove(_figure);
    }

    private void Stop()
    {
        if (_request != null) PathFinderProcessor.instance.Unrequest(_request);
        _request = null;
        _doing?.Kill();
        _skin.animator!.Play("idle");
    }

    /// <param name="path">The cells of the path, from the target back to the start.</param>
    private void Follow(List<MapCell> path, Action arrived)
    {
        _request = null;
        _skin.animator!.Play("walk");
        var walk = Tweens.Sequence();
        var from = Transform.Position;
        for (int i = path.Count - 1; i >= 0; i--)
        {
            if (i > 0 && i < path.Count - 1 && IsStraight(path[i + 1], path[i], path[i - 1])) continue;
            var to = TownPaths.PlaceOf(path[i]);
            walk.AppendCallback(() => Face(to));
            walk.Append(Transform.TweenPosition(to, Vector3.Distance(from, to) / UnitsPerSecond).WithEase(Ease.Linear));
            from = to;
        }
        _doing = walk.AppendCallback(arrived).WithLink(_figure);
    }

    private static bool IsStraight(MapCell before, MapCell cell, MapCell after) =>
        before.x + after.x == 2 * cell.x && before.y + after.y == 2 * cell.y;

    private void Face(Vector3 place) => _skin.RotationObj!.Transform.Rotation = Rotation.Look(place - Transform.Position, Vector3.UnitZ);
}
