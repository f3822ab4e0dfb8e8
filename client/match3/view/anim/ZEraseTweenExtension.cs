using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Tweens for movements on the board: straight lines, Bezier curves, and the pursuit of a moving piece.</summary>
public static class ZEraseTweenExtension
{
    /// <summary>The coordinate space of a movement.</summary>
    public enum Space
    {
        World,

        /// <summary>The space of the object's parent.</summary>
        Self,
    }

    /// <summary>Moves the object to a position in its parent's space and keeps its depth.</summary>
    public static Tween DOLocalMove(this Transform tr, Vector2 endValue, float duration) =>
        tr.TweenLocalPosition(new Vector3(endValue, tr.LocalPosition.Z), duration);

    public static Tween DOMove(this Transform tr, Vector2 endValue, float duration) => tr.TweenPosition(new Vector3(endValue, tr.Position.Z), duration);

    /// <summary>
    /// Moves the object along an arc, beginning at its current position. The start position is only used to calculate the arc.
    /// </summary>
    /// <param name="dis">The height of the arc as a fraction of the distance.</param>
    /// <param name="leftDir">True for an arc to the left of the straight line, false for one to the right.</param>
    public static Tween DoSimpleBezier(this Transform tr, Vector3 startPos, Vector3 endPos, float duration,
        float dis, bool leftDir, Space relativeTo = Space.World) =>
        tr.DoBezier(GetBezierControlPoints(startPos, endPos, dis, leftDir), endPos, duration, relativeTo);

    public static Vector3 GetBezierControlPoints(Vector3 start, Vector3 end, float dis, bool leftDir)
    {
        var way = end - start;
        float length = way.Length();
        return length == 0 ? start : (start + end) / 2 + length * dis * GetPerpendicularVectorClockwise(way / length, leftDir);
    }

    public static Vector3 GetPerpendicularVectorClockwise(Vector3 inputVector, bool leftDir) =>
        leftDir ? new(-inputVector.Y, inputVector.X, inputVector.Z) : new(inputVector.Y, -inputVector.X, inputVector.Z);

    public static Tween DoBezier(this Transform tr, Vector3 controlPos, Vector3 endPos, float duration, Space relativeTo = Space.World) =>
        tr.DoBezier(controlPos, endPos, duration, PlaceOf(tr, relativeTo), relativeTo);

    public static Tween DoBezier(this Transform tr, Vector3 controlPos, Vector3 endPos, float duration, Vector3 fromPos, Space relativeTo = Space.World) =>
        Fly(tr, duration, t =>
        {
            float rest = 1 - t;
            Put(tr, relativeTo, rest * rest * fromPos + 2 * t * rest * controlPos + t * t * endPos);
        });

    public static Tween DoBezier(this Transform tr, Vector3 controlPos1, Vector3 controlPos2, Vector3 endPos, float duration, Space relativeTo = Space.World)
    {
        var from = PlaceOf(tr, relativeTo);
        return Fly(tr, duration, t =>
        {
            float rest = 1 - t;
            Put(tr, relativeTo, rest * rest * rest * from + 3 * t * rest * rest * controlPos1 + 3 * t * t * rest * controlPos2 + t * t * t * endPos);
        });
    }

    /// <summary>Moves the object to a piece that may be moving itself. The object stops if the piece is removed.</summary>
    public static Tween DoElementChase(this Transform tr, ZEraseElement target, float duration)
    {
        var from = tr.LocalPosition;
        return Fly(tr, duration, t =>
        {
            if (target.currentCell == null || target.view == null) return;
            tr.LocalPosition = Vector3.Lerp(from, target.view.Transform.LocalPosition, float.Clamp(t, 0, 1));
        });
    }

    private static Tween Fly(Transform tr, float duration, System.Action<float> put) => Tweens.Between(0, 1, duration, put).WithTarget(tr);

    private static Vector3 PlaceOf(Transform tr, Space relativeTo) => relativeTo == Space.Self ? tr.LocalPosition : tr.Position;

    private static void Put(Transform tr, Space relativeTo, Vector3 place)
    {
        if (relativeTo == Space.Self) tr.LocalPosition = place;
        else tr.Position = place;
    }
}
