using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The light at a few places of a scene, for what moves between them.</summary>
public sealed class LightProbes : DataAsset
{
    public Vector3[] Positions = [];
    public Color[] Colors = [];
}
