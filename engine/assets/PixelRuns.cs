using System;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>
/// Compresses pixels by run length. The game's art is flat, so most pixels equal their neighbor. Reading is limited only by memory
/// speed, which no image format reaches.
/// </summary>
public static class PixelRuns
{
    private const int Longest = 1 << 20;

    /// <param name="pixels">The pixels, four bytes each.</param>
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

    /// <summary>Reads all remaining data.</summary>
    // Millions of pixels are read while the player waits, before the runtime would optimize the method. Hence a single plain loop
    // with the attribute that optimizes it at once.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static byte[] Read(PackedReader data, int count)
    {
        var source = data.ReadBytes(data.Left).Span;
        var pixels = GC.AllocateUninitializedArray<byte>(count * 4);
        var colors = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan());
        int at = 0;
        for (int from = 0; from < source.Length;)
        {
            int head = 0, shift = 0, part;
            do
            {
                if (from >= source.Length || shift > 21) throw data.Fault("expected the length of a run of pixels");
                part = source[from++];
                head |= (part & 127) << shift;
                shift += 7;
            } while (part > 127);

            int length = head >> 1, bytes = (head & 1) != 0 ? 4 : length * 4;
            if (length > count - at || bytes > source.Length - from) throw data.Fault($"expected a run of at most {count - at} pixels, got {length}");
            if ((head & 1) != 0) colors.Slice(at, length).Fill(MemoryMarshal.Read<uint>(source[from..]));
            else source.Slice(from, bytes).CopyTo(pixels.AsSpan(at * 4));
            from += bytes;
            at += length;
        }
        return at == count ? pixels : throw data.Fault($"expected {count} pixels, got {at}");
    }

    private static int RunAt(ReadOnlySpan<uint> colors)
    {
        int other = colors[1..].IndexOfAnyExcept(colors[0]);
        return Math.Min(Longest, other < 0 ? colors.Length : other + 1);
    }
}
