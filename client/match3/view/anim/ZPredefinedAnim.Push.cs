using System;
using System.Numerics;

namespace Cinderhold;

// Blasts push the plain pieces around them, which then swing back.
public partial class ZPredefinedAnim
{
    /// <param name="force">The force per cell of distance to the edge of the circle.</param>
    /// <param name="speed">The time in seconds until the blast reaches the edge of the circle.</param>
    public void BombAreaPush(ZCoordinate center, int range, int force, float speed, float delay)
    {
        if (_eraseMap == null) return;
        for (int i = -range; i <= range; i++)
            for (int j = -range; j <= range; j++)
            {
                float distance = MathF.Sqrt(i * i + j * j);
                var co = center + new ZCoordinate(i, j);
                if (distance > range || !co.IsInBox(_eraseMap.width, _eraseMap.height)) continue;
                var away = distance == 0 ? Vector2.Zero : new Vector2(i, j) / distance;
                PushCell(co, away * (range - distance) * force, distance / range * speed + delay);
            }
    }

    public void PushCell(ZCoordinate co, Vector2 force, float delay)
    {
        if (_eraseMap?.GetCell(co)?.GetTopElement(ZElementLayer.OBJECT) is not { layer: ZElementLayer.OBJECT } element ||
            element.group is not (ZElementGroup.NORMAL or ZElementGroup.COIN or ZElementGroup.TIRE or ZElementGroup.JAM_BAG))
            return;
        if (element.view is not { } view || view == null || view.body is not { } body || body == null) return;
        KillHintBounce(view.root);
        view.EndBounce(); // the bounce animates the same transform
        body.AddForce(force, delay);
    }

    /// <summary>Pushes the pieces along a line and on both sides of it.</summary>
    /// <param name="speed">The time in seconds per cell.</param>
    /// <param name="range">The number of cells on each side.</param>
    public void LinePush(ZCoordinate start, ZDirection dir, int len, float speed, int range, int force, float delay, bool includeStart)
    {
        if (_eraseMap == null) return;
        var along = ZEraseDefine.DirectionToVec(dir) * force;
        bool horizontal = dir is ZDirection.LEFT or ZDirection.RIGHT;
        var current = start;
        for (int i = 0; i <= len; i++)
        {
            if (i > 0) current += dir;
            else if (!includeStart) continue;
            if (current.IsInBox(_eraseMap.width, _eraseMap.height)) PushCell(current, along, i * speed + delay);

            float sideDelay = i * speed + Math.Max(0, delay - 0.2f);
            for (int j = -range; j <= range; j++)
            {
                if (j == 0) continue;
                float aside = Math.Sign(j) * force * 0.5f;
                PushCell(current + (horizontal ? new ZCoordinate(0, j) : new ZCoordinate(j, 0)), horizontal
                    ? new Vector2(0, aside) : new Vector2(aside, 0), sideDelay);
            }
        }
    }
}
