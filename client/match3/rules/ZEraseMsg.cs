using System;

namespace Cinderhold;

/// <summary>
/// Something that happens to cells or elements: a match, a blast, a tap or a notification. The message table defines the action of
/// each element for the <see cref="MsgKey"/>. Messages are pooled and reused after their delivery, so callbacks that run later must
/// copy the values they need.
/// </summary>
public sealed class ZEraseMsg
{
    /// <summary>The id shared by the messages of one effect. An element takes only one message of each group. 0 is no group.</summary>
    public uint GroupID;

    /// <summary>The first group id that an element created by this message ignores; <see cref="IgnoreEnd"/> is the last.</summary>
    public uint IgnoreBegin;
    public uint IgnoreEnd;

    public PatternName PatternName;
    public string? MsgKey;

    public ZCoordinate[]? MsgCos;

    /// <summary>Target elements. The message is delivered to the cells that they have at that time.</summary>
    public ZEraseElement[]? MsgElements;

    public ZCoordinate Center;
    public ZCellShape Shape;

    /// <summary>The ticks until the message is delivered.</summary>
    public uint DelayFrame;

    /// <summary>The ticks after the delivery during which no piece falls into or out of the cells.</summary>
    public uint LockDropFrame;

    public bool HasJam;

    /// <summary>The color that an element must have, as a <see cref="ZEraseElementColor"/>; 0 is any color.</summary>
    public int Color;

    /// <summary>Whether the message has been taken from the pool.</summary>
    public bool IsInUse;

    public ZElementName GenElementName;
    public ZEraseElement? ElementParam;
    public ZCoordinate CoordinateParam;
    public string? ExtraMsg;

    /// <summary>Called right after the delivery.</summary>
    public Action? SegAction;

    /// <summary>Whether every layer that handles the key gets the message, instead of only the first.</summary>
    public bool AllLayer;

    /// <summary>The number of levels that a hit removes.</summary>
    public int EraseLevel = 1;

    /// <summary>The index in the pool; negative if the message does not belong to it.</summary>
    internal int PoolIndex = -1;

    /// <summary>Returns a delivered message to the pool, with all fields reset.</summary>
    internal void Release()
    {
        if (PoolIndex < 0 || !IsInUse) return;
        PatternName = PatternName.NONE;
        Center = ZCoordinate.Zero;
        Shape = ZCellShape.CENTER;
        GenElementName = ZElementName.NULL;
        Reset();
    }

    /// <summary>
    /// Returns the message to the pool. PatternName, Center, Shape and GenElementName keep their values, so that a builder must set
    /// those it needs.
    /// </summary>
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
