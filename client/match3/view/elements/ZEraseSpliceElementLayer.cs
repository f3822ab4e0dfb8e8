using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The ground that all elements of one kind on a page share. Adjacent cells are drawn as one area.</summary>
public class ZEraseSpliceElementLayer : Component
{
    /// <summary>Whether the texture has four variants of the full tile.</summary>
    public bool hasDecoration;

    private int _width, _height;
    private ZEraseGroundMesh _groundMesh = null!;

    public void Init(int width, int height, ZElementLayer layer)
    {
        (_width, _height) = (width, height);
        _groundMesh.InitMap(width, height, ZEraseDefine.CELL_SIZE, new ZUVElementAdapter(hasDecoration));
        // The ground must be drawn below the elements that stand on it.
        _groundMesh.SetSorting("Element", ZEraseDefine.GetOrderLayerByOldLayer(layer) - 1);
    }

    public void AddElement(ZCoordinate co) => UpdateCoordinate(co, true);

    public void UpdateCoordinate(ZCoordinate co, bool hasElement)
    {
        if (!co.IsInBox(_width, _height)) return;
        _groundMesh.SetPiece(co.x, co.y, hasElement);
        _groundMesh.UpdateMesh();
    }

    public void ClearMap()
    {
        _groundMesh.CleanMesh();
        _groundMesh.UpdateMesh();
    }

    protected void OnCreated() => _groundMesh = GetComponent<ZEraseGroundMesh>()!;
}
