using System;
using System.Buffers.Binary;
using System.IO;
using ICSharpCode.SharpZipLib.BZip2;

namespace Cinderhold;

/// <summary>
/// Applies a patch in the format of the tool bsdiff: a header of 32 bytes, followed by three blocks compressed with bzip2. The
/// control block contains how many bytes to build from the old file plus the differences, how many to copy from the extra block,
/// and how far to move in the old file.
/// </summary>
public static class BinaryPatch
{
    private const int HeaderSize = 32;

    /// <summary>Creates the new file. If that fails, an exception is thrown and there is no new file.</summary>
    public static void Apply(string oldFile, string patchFile, string newFile)
    {
        string unfinished = newFile + ".unfinished";
        try
        {
            using (var old = File.OpenRead(oldFile))
            using (var output = File.Create(unfinished))
                Apply(old, File.ReadAllBytes(patchFile), output);
            File.Move(unfinished, newFile, true);
        }
        finally
        {
            File.Delete(unfinished);
        }
    }

    private static void Apply(Stream old, byte[] patch, Stream output)
    {
        if (patch.Length < HeaderSize || !patch.AsSpan().StartsWith("BSDIFF40"u8))
            throw new InvalidDataException($"byte 0: expected a header of {HeaderSize} bytes that begins with BSDIFF40, in {patch.Length} bytes");
        long room = patch.Length - HeaderSize;
        int controlLength = (int)ReadLength("header", patch, 8, room);
        int differenceLength = (int)ReadLength("header", patch, 16, room - controlLength);
        long newSize = ReadLength("header", patch, 24, long.MaxValue);

        int differenceStart = HeaderSize + controlLength, extraStart = differenceStart + differenceLength;
        using var control = Unpack(patch, HeaderSize, controlLength);
        using var differences = Unpack(patch, differenceStart, differenceLength);
        using var extra = Unpack(patch, extraStart, patch.Length - extraStart);

        var step = new byte[24];
        long oldPosition = 0;
        for (long written = 0; written < newSize;)
        {
            control.ReadExactly(step);
            long changed = ReadLength("control block", step, 0, newSize - written);
            long added = ReadLength("control block", step, 8, newSize - written - changed);
            AddDifferences(old, oldPosition, differences, changed, output);
            Copy(extra, added, output);
            written += changed + added;
            oldPosition = checked(oldPosition + changed + ReadNumber(step, 16));
        }

        // The end of each block must be read, since only then is its checksum compared.
        if (control.ReadByte() >= 0 || differences.ReadByte() >= 0 || extra.ReadByte() >= 0)
            throw new InvalidDataException($"expected the blocks to end with the new file's {newSize} bytes, got more data");
    }

    private static BZip2InputStream Unpack(byte[] patch, int start, int length) => new(new MemoryStream(patch, start, length, false));

    /// <summary>Writes the sum of each old byte and its difference. Beyond either end of the old file, the old bytes count as 0.</summary>
    private static void AddDifferences(Stream old, long oldPosition, Stream differences, long count, Stream output)
    {
        Span<byte> sums = stackalloc byte[4096], oldBytes = stackalloc byte[4096];
        while (count > 0)
        {
            var part = sums[..(int)Math.Min(count, sums.Length)];
            differences.ReadExactly(part);

            int before = (int)Math.Clamp(-oldPosition, 0, part.Length);
            old.Position = Math.Clamp(oldPosition, 0, old.Length);
            int read = old.ReadAtLeast(oldBytes[..(part.Length - before)], part.Length - before, false);
            for (int i = 0; i < read; i++) part[before + i] += oldBytes[i];

            output.Write(part);
            oldPosition += part.Length;
            count -= part.Length;
        }
    }

    private static void Copy(Stream from, long count, Stream output)
    {
        Span<byte> buffer = stackalloc byte[4096];
        while (count > 0)
        {
            var part = buffer[..(int)Math.Min(count, buffer.Length)];
            from.ReadExactly(part);
            output.Write(part);
            count -= part.Length;
        }
    }

    private static long ReadLength(string where, byte[] data, int at, long most)
    {
        long length = ReadNumber(data, at);
        if (length < 0 || length > most) throw new InvalidDataException($"{where}, byte {at}: expected a length of 0 to {most}, got {length}");
        return length;
    }

    /// <summary>Reads a 64-bit number whose highest bit is the sign. The other bits are the absolute value.</summary>
    private static long ReadNumber(byte[] data, int at)
    {
        long bits = BinaryPrimitives.ReadInt64LittleEndian(data.AsSpan(at));
        long amount = bits & long.MaxValue;
        return bits < 0 ? -amount : amount;
    }
}
