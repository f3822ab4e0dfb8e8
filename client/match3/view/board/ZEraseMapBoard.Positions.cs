using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Conversions between cells and positions. Board pixels are relative to the lower left corner of the page.
public partial class ZEraseMapBoard
{
    private const float CellSize = ZEraseDefine.CELL_SIZE;

    /// <summary>Returns the center of a cell in board pixels.</summary>
    public Vector2 Coordinate2Pos(ZCoordinate co) => co.ToMapPosition();

    public Vector2 Coordinate2Pos(float x, float y) => new((x + 0.5f) * CellSize, (y + 0.5f) * CellSize);

    /// <summary>Returns the center of an element, which may cover several cells.</summary>
    public Vector2 Element2CenterPos(ZEraseElement element)
    {
        var co = element.coordinate;
        return new((co.x + element.cfg.Width * 0.5f) * CellSize, (co.y + element.cfg.Height * 0.5f) * CellSize);
    }

    public Vector3 Coordinate2WordPos(ZCoordinate co) => ToWorld(co.ToMapPosition());

    public Vector3 Coordinate2WordPos(float x, float y) => ToWorld(Coordinate2Pos(x, y));

    public Vector3 Coordinate2WordPosOffset(ZCoordinate co, Vector2 offset) => ToWorld(co.ToMapPosition() + offset);

    public Vector3 Local2WordPos(Vector3 local) => ToWorld(local.XY());

    public Vector3 World2Local(Vector3 pos) => currentMapGrid.elementRoot.InverseTransformPoint(pos);

    public Vector3 ElementChildPos(Vector3 pos) => World2Local(pos);

    public Vector3 FXLocal2WorldPos(Vector3 pos) => currentMapGrid.effectRoot.TransformPoint(pos);

    public bool IsWorldPosOnBoard(Vector3 pos)
    {
        var at = World2Local(pos);
        return at.X >= 0 && at.Y >= 0 && at.X <= currentMapGrid.width * CellSize && at.Y <= currentMapGrid.height * CellSize;
    }

    /// <summary>Returns the corners of the page in world coordinates: lower left, upper left, upper right, lower right.</summary>
    public Vector3[] GetMapBoardRect()
    {
        float right = currentMapGrid.width - 0.5f, top = currentMapGrid.height - 0.5f;
        return [Coordinate2WordPos(-0.5f, -0.5f), Coordinate2WordPos(-0.5f, top), Coordinate2WordPos(right, top), Coordinate2WordPos(right, -0.5f)];
    }

    public Vector2 GetMapBoardCenter() => new Vector2(currentMapGrid.width, currentMapGrid.height) * CellSize / 2;

    private Vector3 ToWorld(Vector2 pixels) => currentMapGrid.elementRoot.TransformPoint(new Vector3(pixels, 0));
}
