using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays the ground of a page and the markers of single cells.</summary>
public partial class ZEraseGroundView : Component
{
    private const string TemplateFolder = "Match3/Templates/Element/";

    // The offsets from the center of the cell in pixels.
    private const float SpecialCreatorOffset = 64, WormHoleOffset = 64, CollectorOffset = -51.2f;

    private SceneObject?[,] _wormHoles = new SceneObject?[0, 0], _specialCreator = new SceneObject?[0, 0];
    private ZEraseGroundMesh _groundMesh = null!;

    public void Init(ZEraseMapData mapData)
    {
        int width = mapData.width, height = mapData.height;
        _wormHoles = new SceneObject?[width, height];
        _specialCreator = new SceneObject?[width, height];
        _groundMesh.InitMap(width, height, ZEraseDefine.CELL_SIZE, new ZUVGroundAdapter());
        for (int x = 0; x < width; x++)
            for (int y = 0; y < height; y++)
            {
                var co = new ZCoordinate(x, y);
                var name = mapData.GetElement(co);
                if (name == ZElementName.AIR) CreateAir(mapData, co);
                else if (name != ZElementName.NULL) _groundMesh.SetPiece(x, y, true);
            }
        CenterPage(width, height);
        _groundMesh.UpdateMesh();

        foreach (var co in mapData.collectionTarget.collectPos)
            if (Place("Collector") is { } collector)
                PutItem(collector.Transform, co, CollectorOffset, 0);
    }

    /// <summary>Places an object at the center of a cell, with an offset.</summary>
    public void PutItem(Transform t, ZCoordinate co, float offsety, float offestx)
    {
        t.LocalScale = Vector3.One;
        t.LocalPosition = new Vector3(co.ToMapPosition() + new Vector2(offestx, offsety), 0);
    }

    /// <summary>Marks an empty cell through which pieces fall. It must have normal cells above and below it.</summary>
    public void CreateAir(ZEraseMapData mapData, ZCoordinate co)
    {
        bool HasCell(int y) => ZEraseDefine.HasCell(mapData.GetElement(new ZCoordinate(co.x, y)));
        if (!Enumerable.Range(0, co.y).Any(HasCell) || !Enumerable.Range(co.y, mapData.height - co.y).Any(HasCell)) return;
        if (Place("AIR") is { } air) PutItem(air.Transform, co, 0, 0);
    }

    public void AddSpecialGenPos(ZCoordinate co, CreatorNormal creator)
    {
        RemoveSpecialGenPos(co);
        if (Place("SpecialCreator") is not { } mark) return;
        mark.GetComponent<ZEraseSpecialCreatorView>()?.Init(creator.elements);
        PutItem(mark.Transform, co, SpecialCreatorOffset, 0);
        _specialCreator[co.x, co.y] = mark;
    }

    public SceneObject? GetSpecialCreator(ZCoordinate co) => At(_specialCreator, co);

    public void RemoveSpecialGenPos(ZCoordinate co) => Remove(_specialCreator, co);

    /// <param name="isHead">True for the entrance of the worm hole, false for its exit.</param>
    public void AddWormHole(ZCoordinate co, bool isHead)
    {
        RemoveWormHole(co);
        if (Place(isHead ? "WORM_HOLE_HEAD" : "WORM_HOLE_TAIL") is not { } hole) return;
        PutItem(hole.Transform, co, isHead ? -WormHoleOffset : WormHoleOffset, 0);
        _wormHoles[co.x, co.y] = hole;
    }

    public void RemoveWormHole(ZCoordinate co) => Remove(_wormHoles, co);

    public ZEraseWormHoleView? GetWormHoleView(ZCoordinate co) => At(_wormHoles, co)?.GetComponent<ZEraseWormHoleView>();

    public void ClearWormWole()
    {
        for (int x = 0; x < _wormHoles.GetLength(0); x++)
            for (int y = 0; y < _wormHoles.GetLength(1); y++)
                RemoveWormHole(new ZCoordinate(x, y));
    }

    protected void OnCreated()
    {
        _groundMesh = GetComponent<ZEraseGroundMesh>()!;
        _groundMesh.SetSorting("Ground", 0);
    }

    private void CenterPage(int width, int height) =>
        Transform.LocalPosition = new Vector3(-width * ZEraseDefine.CELL_SIZE / 2, -height * ZEraseDefine.CELL_SIZE / 2, 0);

    private SceneObject? Place(string template)
    {
        var mark = ZResourceManager.Instance.CreateSync<SceneObject>(TemplateFolder + template, true);
        if (mark == null) return null;
        mark.Transform.SetParent(Transform, keepWorldPlacement: false);
        mark.SetActive(true);
        return mark;
    }

    private static SceneObject? At(SceneObject?[,] marks, ZCoordinate co) =>
        co.IsInBox(marks.GetLength(0), marks.GetLength(1)) && marks[co.x, co.y] is { IsDestroyed: false } mark ? mark : null;

    private static void Remove(SceneObject?[,] marks, ZCoordinate co)
    {
        if (At(marks, co) is not { } mark) return;
        mark.Destroy();
        marks[co.x, co.y] = null;
    }
}
