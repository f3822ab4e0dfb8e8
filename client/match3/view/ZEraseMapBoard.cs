/*
 * Ties together the components that show and steer the board. OnCreated finds or adds them, so the
 * properties must not be read before it has run.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>What is seen of the board: a grid for each page, and whatever moves on them.</summary>
public class ZEraseMapBoard : Component
{
    public ZEraseInputBoard? input { get; private set; }
    public ZPredefinedAnim prefinedAnim { get; private set; } = null!;
    public ZAnimationPlayer animPlayer { get; private set; } = null!;
    public ZEraseDropDriver dropDriver { get; private set; } = null!;
    public ZEraseMapGrid currentMapGrid { get; private set; } = null!;

    /// <summary>While it slides to another page.</summary>
    public bool isMoving { get; private set; }

    public void InitMap(ZEraseMapData[] mapDatas, int orderLayer)
    {
    }

    public void FullFillMap(ZEraseMap[] maps)
    {
    }

    public void FixBoardIntoRect(Vector3 center, int width, int height)
    {
    }

    /// <summary>
    /// The callback runs before this method returns, so whatever the caller does after the call
    /// comes later than the callback.
    /// </summary>
    public void MoveToPage(int page, Action callback) => callback();

    protected void OnCreated()
    {
        // Inactive children are searched too. Unlike the components below, the input board is not
        // added when it is missing, so users must expect null.
        input = GetComponentInChildren<ZEraseInputBoard>(includeInactive: true);
        animPlayer = GetComponent<ZAnimationPlayer>() ?? AddComponent<ZAnimationPlayer>();
        dropDriver = GetComponent<ZEraseDropDriver>() ?? AddComponent<ZEraseDropDriver>();
        currentMapGrid = GetComponentInChildren<ZEraseMapGrid>(includeInactive: true) ?? AddComponent<ZEraseMapGrid>();
        prefinedAnim = new ZPredefinedAnim(this);
    }
}
