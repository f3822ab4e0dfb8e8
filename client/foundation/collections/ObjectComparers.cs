/*
 * Supplies ordering, equality and hashes for dates, time spans, GUIDs, texts, network end points
 * and processes. Calls with boxed values enter through the base class, which settles nulls and
 * then calls the typed methods here. Some typed methods rely on that and need non-null arguments
 * when called directly.
 */
using System;
using System.Buffers.Binary;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace DavEzez;

/// <summary>Compares dates and times without regard to their time zones.</summary>
public class DateTimeComparer : DefaultComparer<DateTime, DateTimeComparer>
{
    public override int Compare(DateTime x, DateTime y) => x.Ticks.CompareTo(y.Ticks);
    public override bool Equals(DateTime x, DateTime y) => x.Ticks == y.Ticks;
    /// <summary>
    /// The mask binds before the XOR and so applies to the upper half only. Ticks stay below 2^62,
    /// so it removes no bits there.
    /// </summary>
    public override int GetHashCode(DateTime obj) => (int)obj.Ticks ^ (int)(obj.Ticks >> 32) & 0x3FFFFFFF;
}

public class TimeSpanComparer : DefaultComparer<TimeSpan, TimeSpanComparer>
{
    public override int Compare(TimeSpan x, TimeSpan y) => x.CompareTo(y);
    public override bool Equals(TimeSpan x, TimeSpan y) => x == y;
    public override int GetHashCode(TimeSpan obj) => LongComparer.Instance.GetHashCode(obj.Ticks);
}

public class GuidComparer : DefaultComparer<Guid, GuidComparer>
{
    public override int Compare(Guid x, Guid y) => x.CompareTo(y);
    public override bool Equals(Guid x, Guid y) => x == y;

    public override int GetHashCode(Guid obj)
    {
        // Bytes 8, 9 and 11 to 14 do not enter the hash; GUIDs that differ only there collide and
        // are told apart by Equals.
        var bytes = obj.ToByteArray();
        return BitConverter.ToInt32(bytes, 0) ^ (BitConverter.ToUInt16(bytes, 4) << 16 | BitConverter.ToUInt16(bytes, 6))
            ^ (bytes[10] << 24 | bytes[15]);
    }
}

/// <summary>Orders texts by the rules of the current culture. Two texts are equal only if all characters are the same.</summary>
public class StringComparer : DefaultComparer<string, StringComparer>
{
    /// <summary>
    /// The order depends on the thread's culture, so sorted data must be searched under the culture
    /// it was sorted with. A result of 0 can also occur for texts that Equals tells apart.
    /// </summary>
    public override int Compare(string? x, string? y) => string.Compare(x, y, StringComparison.CurrentCulture);
    public override bool Equals(string? x, string? y) => string.Equals(x, y);
    public override int GetHashCode(string obj) => obj.GetHashCode();
}

/// <summary>Orders IPv4 addresses, then ports. Other addresses cannot be compared.</summary>
public class IPEndPointComparer : DefaultComparer<IPEndPoint, IPEndPointComparer>
{
    /// <summary>
    /// Both arguments must be non-null. Equals and GetHashCode also accept other address families,
    /// but ordering them throws.
    /// </summary>
    public override int Compare(IPEndPoint? x, IPEndPoint? y)
    {
        var byAddress = Number(x!).CompareTo(Number(y!));
        return byAddress != 0 ? byAddress : x!.Port.CompareTo(y!.Port);
    }

    public override bool Equals(IPEndPoint? x, IPEndPoint? y) => object.Equals(x, y);
    public override int GetHashCode(IPEndPoint obj) => obj.GetHashCode();

    private static uint Number(IPEndPoint point) => point.AddressFamily == AddressFamily.InterNetwork
        ? BinaryPrimitives.ReadUInt32BigEndian(point.Address.GetAddressBytes())
        : throw new SocketException((int)SocketError.OperationNotSupported);
}

public class ProcessComparer : DefaultComparer<Process, ProcessComparer>
{
    public override int Compare(Process? x, Process? y) =>
        x == null ? y == null ? 0 : -1
        : y == null ? 1
        : x.Id.CompareTo(y.Id);

    /// <summary>
    /// Separate Process objects with the same id count as equal, in line with GetHashCode. Neither
    /// argument may be null.
    /// </summary>
    public override bool Equals(Process? x, Process? y) => x!.Id == y!.Id;
    public override int GetHashCode(Process obj) => obj.Id;
}
