using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a column of segments that sinks by one segment with each hit.</summary>
public abstract class ZErasePitchedElementView : ZEraseElementView
{
    private const int CellSize = ZEraseDefine.CELL_SIZE;

    public Transform? rootRotate, rootBody, rootTrans;
    public ClipPlayer? tubeShakeAnim, headerShakeAnim;

    /// <summary>The effect with sparks.</summary>
    public SceneObject? fxHuoyan;

    /// <summary>The height to which the segments sink.</summary>
    [NotAuthored] public float resultTransPosY;

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (element is not ZErasePitchedElement pitched || rootTrans == null) return;
        rootTrans.LocalPosition = Vector3.Zero;
        resultTransPosY = 0;
        if (fxHuoyan != null) fxHuoyan.SetActive(false);
        CalculationLoggerLength(pitched.GetEraseNum());
        SetLoggerDirection(pitched);
    }

    public void SetLoggerDirection(ZErasePitchedElement e)
    {
        if (rootRotate != null) rootRotate.EulerAngles = AnglesOf(e.direction);
    }

    /// <summary>Sets the number of segments.</summary>
    public void CalculationLoggerLength(int count)
    {
        if (rootTrans is not { } column) return;
        while (column.ChildCount > 0 && column.ChildCount < count)
        {
            var last = column.GetChild(column.ChildCount - 1);
            var segment = EngineObject.Copy(column.GetChild(0).SceneObject, column);
            segment.Transform.LocalPosition = last.LocalPosition + new Vector3(0, CellSize, 0);
            segment.Transform.LocalScale = Vector3.One;
            if (segment.GetComponent<SpriteRenderer>() is { } picture && last.SceneObject.GetComponent<SpriteRenderer>() is { } below)
                picture.SortingOrder = below.SortingOrder + 1;
        }
        for (int i = 0; i < column.ChildCount; i++)
        {
            var segment = column.GetChild(i).SceneObject;
            segment.SetActive(i < count);
            if (i < count && segment.GetComponent<SpriteRenderer>() is { } picture) Dress(picture, isHead: i == count - 1);
        }
    }

    protected virtual void Dress(SpriteRenderer segment, bool isHead)
    {
    }

    /// <summary>Returns the rotation for an element's direction. Without rotation, the column stands upright.</summary>
    public static Vector3 AnglesOf(int direction) => new(0, 0, direction switch { 1 => -180, 2 => 90, 3 => -90, _ => 0 });
}
