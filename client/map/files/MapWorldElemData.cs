using System.Numerics;
using Cinderhold.Engine;

namespace Framework.MapEditorRuntime;

/// <summary>A piece of scenery in the list that the map tool edits.</summary>
public struct MapWorldElemData
{
    public int id;
    public Bounds bounds;
    public Vector3 pos;
    public Quaternion rot;
    public Vector3 scale;
    public int assetId;
    public byte maxLodLevel;

    /// <summary>True for a mountain or a lake, false for a member of a group.</summary>
    public bool isBlock;

    public MapWorldElemData(MapWorldElemData other) => this = other;
}
