using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The settings of an overlay that displays the coordinates of the city's tiles.</summary>
public class CityGridCoordDisplay : Component
{
    public int gridWidth = CityConst.CityLogicWidth, fontSize = 25;
    public float charSize = 0.002f;

    private Transform? _coordsParent;
    private MeshFilter? _meshFilter;

    /// <summary>The parent of the labels.</summary>
    public Transform coordsParent
    {
        get
        {
            if (_coordsParent != null) return _coordsParent;
            _coordsParent = new SceneObject("coordsParent").Transform;
            _coordsParent.SetParent(Transform, keepWorldPlacement: false);
            return _coordsParent;
        }
    }

    public MeshFilter? mesh => _meshFilter != null ? _meshFilter : _meshFilter = GetComponent<MeshFilter>();
}
