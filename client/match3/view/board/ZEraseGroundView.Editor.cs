using System.Numerics;
using Cinderhold.Engine;
using ZMatch3Editor;

namespace Cinderhold;

// The ground of a board in the level editor.
public partial class ZEraseGroundView
{
    private const int MostCells = 20;

    public void InitEditorMap(ZEditorEraseMap map)
    {
        _wormHoles = new SceneObject?[map.width, map.height];
        _specialCreator = new SceneObject?[map.width, map.height];
        _groundMesh.InitMap(map.width, map.height, ZEraseDefine.CELL_SIZE, new ZUVGroundAdapter());
        CenterPage(map.width, map.height);
        SyncEditorGround(map);
    }

    public void SyncEditorGround(ZEditorEraseMap map)
    {
        _groundMesh.CleanMesh();
        for (int x = 0; x < MostCells; x++)
            for (int y = 0; y < MostCells; y++)
                if (isEditorHasCell(map, new ZCoordinate(x, y)))
                    _groundMesh.SetPiece(x, y, true);
        _groundMesh.UpdateMesh();
    }

    /// <summary>Updates the ground after a single cell was changed.</summary>
    public void SyncEditorGround(ZEditorEraseMap map, ZCoordinate co)
    {
        _groundMesh.SetPiece(co.x, co.y, isEditorHasCell(map, co));
        _groundMesh.UpdateMesh();
    }

    public bool isEditorHasCell(ZEditorEraseMap map, ZCoordinate co) =>
        co.IsInBox(map.realWidth, map.realHeight) && map.GetCell(co) is { } cell
        && cell.Get(ZElementLayer.OBJECT, ZCellShape.CENTER)?.name != ZElementName.NULL;

    /// <summary>Sets the number that marks the two ends of a worm hole.</summary>
    public void SetWormHoleColor(ZCoordinate co, int index)
    {
        if (At(_wormHoles, co) is not { } hole) return;
        var label = hole.GetComponentInChildren<TextRenderer>(includeInactive: true) ?? CreateLabel("", hole.Transform, Vector2.Zero, 0);
        label.Text = (index + 1).ToString();
    }

    public TextRenderer CreateLabel(string txt, Transform parent, Vector2 position, int offset)
    {
        var label = new SceneObject(txt) { Layer = ZEraseDefine.M3_Layer }.AddComponent<TextRenderer>();
        label.Transform.SetParent(parent, keepWorldPlacement: false);
        label.Transform.LocalPosition = new Vector3(position.X, position.Y + offset, 20);
        label.Text = txt;
        label.Size = 30;
        label.Color = Color.Black;
        (label.SortingLayerName, label.SortingOrder) = ("UI", 1000000);
        return label;
    }
}
