using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The ground that all elements of one kind on a page share: its tiles grow together.</summary>
public class ZEraseSpliceElementLayer : Component
{
    /// <summary>The texture has four more tiles for cells in the middle.</summary>
    public bool hasDecoration;

    private int _width, _height;
    private ZEraseGroundMesh _groundMesh = null!;

    public void Init(int width, int height, ZElementLayer layer)
    {
        (_width, _height) = (width, height);
        _groundMesh.InitMap(width, height, ZEraseDefine.CELL_SIZE, new ZUVElementAdapter(hasDecoration));
        // Below what stands on it, or it would hide all that was there before it.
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
