using System.Numerics;

namespace Framework.MapEditorRuntime;

/// <summary>A tree or stone of a group in a map file.</summary>
public class World2DChild
{
    public int id;
    public Vector3 pos;
    public int assetId;
}
