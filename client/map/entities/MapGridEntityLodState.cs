using System.Numerics;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>The anchors and the scale of an entity in one view state.</summary>
[Authored]
public class MapGridEntityLodState
{
    public MapEntityViewState state;
    public Vector3 bottomArchorPos, topArchorPos, leftArchorPos, rightArchorPos;
    public bool scalable;
    public float scaleSpeed = 1, rangeAdjust, scaleSlope = 1.5f, minScale, maxScale = float.MaxValue;
}
