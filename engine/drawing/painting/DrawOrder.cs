using System;

namespace Cinderhold.Engine;

/// <summary>
/// The one scale on which everything is ordered, as a number: 3 bits of sorting layer, 18 of order, 13 of render queue,
/// and 30 of distance, the farthest first.
/// </summary>
internal static class DrawOrder
{
    private const int DistanceBits = 30, QueueBits = 13, OrderBits = 18;
    private const int LowestOrder = -(1 << OrderBits - 1);

    /// <summary>The part that no camera changes.</summary>
    public static ulong Of(int sortingLayer, int order, int queue)
    {
        uint place = (uint)(Math.Clamp(order, LowestOrder, -LowestOrder - 1) - LowestOrder);
        ulong key = ((ulong)(uint)sortingLayer << OrderBits) + place;
        key = (key << QueueBits) + (uint)Math.Clamp(queue, 0, (1 << QueueBits) - 1);
        return key << DistanceBits;
    }

    /// <summary>The bits of a distance from 0 up grow as it does; turned over, the farthest comes first.</summary>
    public static ulong ByDistance(float distance) =>
        (1u << DistanceBits) - 1 - (BitConverter.SingleToUInt32Bits(MathF.Max(distance, 0)) >> 1);

    /// <summary>What is drawn before and what after the solid things (see <see cref="CameraEvent.AfterOpaque"/>).</summary>
    public const int LastSolidQueue = 2500;
    public const int SeeThroughQueue = 3000;
}
