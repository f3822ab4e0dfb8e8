using System.Numerics;
using Cinderhold.Engine;

namespace Framework.MapEditorRuntime;

/// <summary>A mountain or a lake in a map file. Its x axis has the direction of the grid, opposite to that of the world.</summary>
public class World3DElemData
{
    public int id;
    public Bounds bounds;
    public Vector3 pos;
    public Quaternion rot;
    public Vector3 scale;
    public int assetId;

    /// <summary>The farthest camera level at which the object is shown.</summary>
    public byte maxLodLevel;
}
