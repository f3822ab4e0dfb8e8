using System.Numerics;

namespace ZAD.Framework.Map;

/// <summary>The anchors and the scaling of an entity in one view state.</summary>
public class MapGridEntityLodState
{
    public MapEntityViewState state;
    public Vector3 bottomArchorPos, topArchorPos, leftArchorPos, rightArchorPos;
    public bool scalable;
    public float scaleSpeed = 1, rangeAdjust, scaleSlope = 1.5f, minScale, maxScale = float.MaxValue;
}
