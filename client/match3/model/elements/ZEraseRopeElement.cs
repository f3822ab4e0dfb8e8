using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

/// <summary>A cell of one or more ropes. Ropes are cut starting at their heads.</summary>
public sealed class ZEraseRopeElement(ZElementName elementName, string? eleParam, ZCellShape shape)
    : ZEraseElement(elementName, eleParam, shape)
{
    /// <summary>The position of this cell within a rope.</summary>
    public sealed class RopeCellInfo
    {
        public int ropeIndex;
        public int ropeCellIndex;
        public bool isEnd;
        public bool isFirst;
    }

    /// <summary>The change that a cut makes to a rope cell.</summary>
    public sealed class EraseRope
    {
        public bool isHead;
        public int ropeIndex;
        public int ropeCellIndex;
        public int animationType;
        public ZEraseRopeElement e = null!;
    }

    public int ropeColor;

    /// <summary>All ropes of the level.</summary>
    public List<ZEraseMapData.RopeData> ropeList = [];
    public ZEraseMapBase? map;
    public Dictionary<int, RopeCellInfo> ropeCellInfos = [];
    public ZEraseRopeElement? left;
    public ZEraseRopeElement? right;
    public ZEraseRopeElement? top;
    public ZEraseRopeElement? bottom;

    /// <summary>Connects the cell to the ropes of the level. Called when all ropes are on the board.</summary>
    public void Init(int color, List<ZEraseMapData.RopeData> ropeList, ZEraseMapBase map)
    {
        ropeColor = color;
        this.ropeList = ropeList;
        this.map = map;
        left = Neighbor(ZDirection.LEFT);
        right = Neighbor(ZDirection.RIGHT);
        top = Neighbor(ZDirection.TOP);
        bottom = Neighbor(ZDirection.BOTTOM);

        ropeCellInfos.Clear();
        foreach (var rope in ropeList)
        {
            int at = rope.ropeCells.IndexOf(_coordinate);
            if (at < 0) continue;
            ropeCellInfos.Add(rope.ropeIndex, new RopeCellInfo
            {
                ropeIndex = rope.ropeIndex,
                ropeCellIndex = at,
                isFirst = at == 0,
                isEnd = at + 1 == rope.ropeCells.Count,
            });
        }
    }

    /// <summary>Copies the state of the rope element that this one replaces.</summary>
    public void Init(ZEraseRopeElement oldRope)
    {
        ropeColor = oldRope.ropeColor;
        ropeList = oldRope.ropeList;
        map = oldRope.map;
        ropeCellInfos = oldRope.ropeCellInfos;
        left = oldRope.left;
        right = oldRope.right;
        top = oldRope.top;
        bottom = oldRope.bottom;
    }

    public bool InRope() => ropeList.Any(rope => rope.ropeCells.Contains(_coordinate));

    /// <summary>Returns the ropes in which no other cell is a head.</summary>
    public List<ZEraseMapData.RopeData> GetRopeWithHead() =>
        [.. ropeList.Where(rope => !rope.ropeCells.Any(cell => cell != _coordinate && IsHead(cell)))];

    private bool IsHead(ZCoordinate cell) =>
        map?.GetElement(cell, ZElementLayer.OBJECT, ZCellShape.CENTER)?.name is ZElementName.ROPE_HEAD1 or ZElementName.ROPE_HEAD2;

    private ZEraseRopeElement? Neighbor(ZDirection direction) =>
        map?.GetElement(_coordinate + direction, ZElementLayer.OBJECT, ZCellShape.CENTER) as ZEraseRopeElement;
}
