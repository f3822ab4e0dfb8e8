using System.Linq;
using Cinderhold.Engine;

namespace Framework.MapEditorRuntime;

/// <summary>A black frame around the block that is edited in the map tool. The frame is one block wide.</summary>
public class EditorMeshMask : Component
{
    private void OnCreated()
    {
        var mesh = new Mesh
        {
            Vertices =
            [
                new(0, 0, 0), new(0, 1200, 0), new(-1200, 1200, 0), new(-1200, 0, 0),
                new(1200, -1200, 0), new(1200, 2400, 0), new(-2400, 2400, 0), new(-2400, -1200, 0),
            ],
            Triangles = [0, 4, 5, 0, 5, 1, 1, 5, 6, 1, 6, 2, 2, 6, 3, 3, 6, 7, 3, 7, 4, 0, 3, 4],
            Colors = Enumerable.Repeat<Color32>(Color.Black, 8).ToArray(),
        };
        mesh.RecalculateNormals();
        mesh.RecalculateBounds();
        (GetComponent<MeshFilter>() ?? AddComponent<MeshFilter>()).SharedMesh = mesh;
    }
}
