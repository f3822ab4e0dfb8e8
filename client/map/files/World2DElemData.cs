using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Framework.MapEditorRuntime;

/// <summary>A group of trees or stones in a map file. Its x axis has the direction of the grid, opposite to that of the world.</summary>
public class World2DElemData
{
    public int id;
    public Bounds bounds;
    public Vector3 pos;

    /// <summary>The farthest camera level at which the group is shown.</summary>
    public byte maxLodLevel;

    public List<World2DChild> children = [];
}
