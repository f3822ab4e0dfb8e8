using System;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>
/// Pixels in little space: the game's art is flat, so most pixels equal their neighbor. Reading runs as fast as the
/// memory takes it, which no image format does.
/// </summary>
public static class PixelRuns
{
    private const int Longest = 1 << 20;

    /// <param name="pixels">Four bytes each.</param>
    public static void Write(PackedWriter data, ReadOnlySpan<byte> pixels)
    {
        var colors = MemoryMarshal.Cast<byte, uint>(pixels);
        for (int at = 0; at < colors.Length;)
        {
            int equal = RunAt(colors[at..]);
            if (equal > 1)
            {
                data.Write((ulong)equal << 1 | 1);
                data.WriteBytes(MemoryMarshal.AsBytes(colors.Slice(at, 1)));
                at += equal;
                continue;
            }
            int other = 1;
            while (at + other < colors.Length && other < Longest && RunAt(colors[(at + other)..]) == 1) other++;
            data.Write((ulong)other << 1);
            data.WriteBytes(MemoryMarshal.AsBytes(colors.Slice(at, other)));
            at += other;
        }
    }

    public static byte[] Read(PackedReader data, int count)
    {
        var pixels = new byte[count * 4];
        var colors = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan());
        for (int at = 0; at < count;)
        {
            ulong head = data.ReadUnsigned();
            ulong length = head >> 1;
            if (length == 0 || length > (ulong)(count - at)) throw data.Fault($"expected a run of 1 to {count - at} pixels, got {length}");
            var run = colors.Slice(at, (int)length);
            if ((head & 1) != 0) run.Fill(MemoryMarshal.Read<uint>(data.ReadBytes(4).Span));
            else data.ReadBytes(run.Length * 4).Span.CopyTo(MemoryMarshal.AsBytes(run));
            at += run.Length;
        }
        return pixels;
    }

    private static int RunAt(ReadOnlySpan<uint> colors)
    {
        int other = colors[1..].IndexOfAnyExcept(colors[0]);
        return Math.Min(Longest, other < 0 ? colors.Length : other + 1);
    }
}
