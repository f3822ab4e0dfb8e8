/*
 * Holds what a search knows about one tile: its costs, its parent, its walkable flags and its
 * occupant. The setters only store values, so the rules of the search are up to the caller. Nodes
 * are equal if their tiles have the same index, whatever their state.
 */
using System.Numerics;

namespace Cinderhold;

/// <summary>A tile in a search that a script performs on the city's grid.</summary>
public class CityTileNode(int x, int y, Vector3 localPos) : QueueNode
{
    public bool acrossWalkable = true, coverWalkable = true, unlockWalkable = true;

    private float _hCost;
    private bool _walkable = true;

    public int X => x;
    public int Y => y;
    /// <summary>
    /// Counts row by row: tile (3, 2) has the index 3 + 68 * 2 = 139.
    /// </summary>
    public int Index => x + CityConst.CityLogicWidth * y;
    public Vector3 LocalPos => localPos;
    public CityTileNode? Parent { get; private set; }
    public float GCost { get; private set; }
    public float FCost => GCost + _hCost;
    /// <summary>
    /// Assigning true has no visible effect while unlockWalkable is false.
    /// </summary>
    public bool walkable { get => _walkable && unlockWalkable; set => _walkable = value; }
    public object? OccupiedObject { get; private set; }
    public bool isAvailable => OccupiedObject == null;
    public bool IsLocked { get; private set; } = true;

    public void SetLockState(bool locked) => IsLocked = locked;
    public void SetAttachedBuilding(object? building) => OccupiedObject = building;
    public void SetParent(CityTileNode? parent) => Parent = parent;
    public void SetGCost(float cost) => GCost = cost;
    public void SetHCost(float cost) => _hCost = cost;

    /// <summary>
    /// The node ends up unlocked, whereas a new one starts locked.
    /// </summary>
    public void Reset()
    {
        GCost = _hCost = 0;
        Parent = null;
        OccupiedObject = null;
        _walkable = acrossWalkable = coverWalkable = unlockWalkable = true;
        IsLocked = false;
    }

    public override bool Equals(object? obj) => obj is CityTileNode other && other.Index == Index;
    public override int GetHashCode() => Index;
}
