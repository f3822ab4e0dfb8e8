using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>The ground of the town. It has warm colors where it is won, and cold ones elsewhere.</summary>
public sealed class TownGround
{
    private readonly Transform _root;
    private ulong _warm;

    public TownGround(Transform root)
    {
        _root = root;
        MapProps.Put("City/ColdGround", root, TownGrid.Middle(0, 0, CityConst.CityLogicWidth));
    }

    /// <param name="seconds">The time in which the warm colors spread from the middle of a newly won area.</param>
    public void Show(ulong won, float seconds)
    {
        for (int area = 0; area < AreaSet.Count; area++)
        {
            if (!AreaSet.Has(won & ~_warm, area)) continue;
            var ground = MapProps.Put("City/WonGround", _root, AreaSet.Place(area)).Transform;
            if (seconds <= 0) continue;
            var scale = ground.LocalScale;
            ground.LocalScale = Vector3.Zero;
            ground.TweenScale(scale, seconds);
        }
        _warm = won;
    }
}
