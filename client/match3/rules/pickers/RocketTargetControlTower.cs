/*
 * Keeps one tally per cell key, and a cell that was never added reads as 0.
 */
using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Counts the planes that are flying to each cell.</summary>
public sealed class RocketTargetControlTower
{
    private readonly Dictionary<int, int> _rocketTargetDic = [];

    public void Add(ZCoordinate co) => _rocketTargetDic[ZCoordinateFactory.GetKey(co)] = Get(co) + 1;

    /// <summary>
    /// Stops at 0, so a surplus call cannot make later counts too low.
    /// </summary>
    public void Remove(ZCoordinate co) => _rocketTargetDic[ZCoordinateFactory.GetKey(co)] = Math.Max(Get(co) - 1, 0);

    public int Get(ZCoordinate co) => _rocketTargetDic.GetValueOrDefault(ZCoordinateFactory.GetKey(co));

    public void Clear() => _rocketTargetDic.Clear();
}
