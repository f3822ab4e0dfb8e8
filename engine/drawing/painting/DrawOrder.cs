using System;

namespace Cinderhold.Engine;

/// <summary>
/// Packs the drawing order into one number: 3 bits for the sorting layer, 18 for the order, 13 for the render queue, and 30 for the
/// distance, the farthest first.
/// </summary>
internal static class DrawOrder
{
    private const int DistanceBits = 30, QueueBits = 13, OrderBits = 18;
    private const int LowestOrder = -(1 << OrderBits - 1);

    /// <summary>The part that is the same for all cameras.</summary>
    public static ulong Of(int sortingLayer, int order, int queue)
    {
        uint place = (uint)(Math.Clamp(order, LowestOrder, -LowestOrder - 1) - LowestOrder);
        ulong key = ((ulong)(uint)sortingLayer << OrderBits) + place;
        key = (key << QueueBits) + (uint)Math.Clamp(queue, 0, (1 << QueueBits) - 1);
        return key << DistanceBits;
    }

    /// <summary>The bits of a positive float grow with its value. Inverted, they put the farthest first.</summary>
    public static ulong ByDistance(float distance) =>
        (1u << DistanceBits) - 1 - (BitConverter.SingleToUInt32Bits(MathF.Max(distance, 0)) >> 1);

    /// <summary>The last render queue of opaque surfaces (see <see cref="CameraEvent.AfterOpaque"/>).</summary>
    public const int LastSolidQueue = 2500;
    public const int SeeThroughQueue = 3000;
}
