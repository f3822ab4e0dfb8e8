using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework.Map;

/// <summary>
/// A marching crowd on the map, with arrows in front of it. Its position is calculated from the server's time, so it is the same
/// for all players.
/// </summary>
public sealed class MarchEntity : MapEntity
{
    private const float ArrowGap = 0.9f, ArrowsPerSecond = 0.8f;

    // Each march keeps its crowd, which is only hidden outside the view. Creating its hundred figures takes several milliseconds,
    // and the world has few marches.
    private static readonly Dictionary<int, NoisyZombieComponent> _crowds = [];

    private NoisyZombieComponent _crowd = null!;
    private Transform _arrows = null!;
    private long _leg;
    private Vector3 _heading;

    public WorldMarch? March { get; private set; }

    public bool Covers(int x, int y) => Vector3.Distance(WorldMap.PlaceOf(x, y - 1), _crowd.currentPosition) < 2.2f;

    public override void OnReinitialize(MapDisplayData display)
    {
        March = (WorldMarch)display.context!;
        _crowd = CrowdOf(March);
        _arrows = _crowd.Transform.Find("arrows")!;
        _leg = -1;
        OnUpdate();
        RequestUpdate();
    }

    public override void OnUpdateCameraDistance(float distance, int lod)
    {
        _crowd.SceneObject.SetActive(lod >= WorldMap.FirstLevel);
        _crowd.OnUpdateCameraDistance(distance);
    }

    public override void OnUpdate()
    {
        long legTime = Math.Max(1, March!.WalkSeconds + March.StaySeconds) * 1000L, passed = TownModel.Now - March.StartAt;
        float seconds = passed % legTime / 1000f;

        // The crowd advances its own time, but not while it is hidden or the game is paused. So it is corrected if it differs.
        if (passed / legTime != _leg || MathF.Abs(seconds - _crowd.timer) > 1) BeginLeg(passed / legTime, seconds);
        _arrows.SceneObject.SetActive(seconds < March.WalkSeconds);
        _arrows.LocalPosition = _heading * (ArrowGap * (_crowd.timer * ArrowsPerSecond % 1));
    }

    public override void OnRecycle()
    {
        _crowd.SceneObject.SetActive(false);
        _crowd.OnInvisible();
    }

    private static NoisyZombieComponent CrowdOf(WorldMarch march)
    {
        if (_crowds.TryGetValue(march.Id, out var crowd)) return crowd;
        crowd = _crowds[march.Id] = ResourceFacade.instance.LoadTemplate("WorldMap/March", false)!.GetComponent<NoisyZombieComponent>()!;
        crowd.Transform.SetParent(MapRoot.trans, false);
        var size = new Vector2(2, 3) * MathF.Sqrt(march.Figures / 50f);
        crowd.GenerateZombies(march.Figures, Vector3.Zero, Vector3.UnitY, size, size, march.WalkSeconds, march.StaySeconds);
        return crowd;
    }

    private void BeginLeg(long leg, float seconds)
    {
        _leg = leg;
        Vector3 from = WorldMap.PlaceOf(March!.FromX, March.FromY), to = WorldMap.PlaceOf(March.ToX, March.ToY);
        if (leg % 2 == 0) _crowd.OnPositionChanged(from, to);
        else _crowd.OnPositionChanged(to, from);
        _crowd.OnVisible(seconds);
        _heading = _crowd.moveDir;
        _arrows.LocalEulerAngles = new Vector3(0, 0, MathF.Atan2(_heading.Y, _heading.X) * 180 / MathF.PI);
    }
}
