using System;

namespace Cinderhold;

/// <summary>Something that happens to cells or elements: a match, a blast, a tap, a notice to neighbors. Each element
/// looks up by <see cref="MsgKey"/> what it does about it. A delivered message is used again for another: whoever needs
/// something of it later copies it.</summary>
public sealed class ZEraseMsg
{
    /// <summary>Ties the messages of one effect together: an element takes part in it once. 0 is no group.</summary>
    public uint GroupID;

    /// <summary>The groups from here to <see cref="IgnoreEnd"/> pass by an element that this message makes.</summary>
    public uint IgnoreBegin;
    public uint IgnoreEnd;

    public PatternName PatternName;
    public string? MsgKey;

    public ZCoordinate[]? MsgCos;

    /// <summary>Targets that are reached wherever they stand by then.</summary>
    public ZEraseElement[]? MsgElements;

    public ZCoordinate Center;
    public ZCellShape Shape;

    /// <summary>Ticks until the message is delivered.</summary>
    public uint DelayFrame;

    /// <summary>Ticks after the delivery during which nothing falls into the cells.</summary>
    public uint LockDropFrame;

    public bool HasJam;

    /// <summary>A <see cref="ZEraseElementColor"/> the element must have; 0 for any.</summary>
    public int Color;

    /// <summary>Handed out by the pool and not yet given back.</summary>
    public bool IsInUse;

    public ZElementName GenElementName;
    public ZEraseElement? ElementParam;
    public ZCoordinate CoordinateParam;
    public string? ExtraMsg;

    /// <summary>Called right after the delivery.</summary>
    public Action? SegAction;

    /// <summary>Reach every layer of the cell that takes the key, not only the first.</summary>
    public bool AllLayer;

    /// <summary>Layers that a hit takes off.</summary>
    public int EraseLevel = 1;

    /// <summary>The message's place in the pool; below 0 when it was made for one use.</summary>
    internal int PoolIndex = -1;

    /// <summary>Gives a delivered message back as good as new.</summary>
    internal void Release()
    {
        if (PoolIndex < 0 || !IsInUse) return;
        PatternName = PatternName.NONE;
        Center = ZCoordinate.Zero;
        Shape = ZCellShape.CENTER;
        GenElementName = ZElementName.NULL;
        Reset();
    }

    /// <summary>Gives the message back to the pool. The pattern's name, the center, the shape and the element to make
    /// stay as they are: a builder sets those it needs.</summary>
    public void Reset()
    {
        GroupID = IgnoreBegin = IgnoreEnd = DelayFrame = LockDropFrame = 0;
        Color = 0;
        MsgKey = ExtraMsg = null;
        MsgCos = null;
        MsgElements = null;
        ElementParam = null;
        SegAction = null;
        HasJam = IsInUse = AllLayer = false;
        EraseLevel = 1;
        CoordinateParam = ZCoordinate.Invalid;
        if (PoolIndex >= 0) ZPatternHelper.Released(PoolIndex);
    }
}
