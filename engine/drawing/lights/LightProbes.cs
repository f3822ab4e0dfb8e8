using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The light at some positions of a scene, for objects that move between them.</summary>
public sealed class LightProbes : DataAsset
{
    public Vector3[] Positions = [];
    public Color[] Colors = [];
}
