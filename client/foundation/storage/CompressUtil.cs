using System;
using System.IO;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Compresses and decompresses bytes and files with LZ4.</summary>
public class CompressUtil
{
    public static byte[] Compress(byte[] data)
    {
        var packed = new MemoryStream();
        using (var packer = new LZ4Stream(packed, LZ4StreamMode.Compress)) packer.Write(data);
        return packed.ToArray();
    }

    public static byte[] UnCompress(byte[] data) => LZ4Stream.Unpack(data);

    /// <summary>Replaces a file by its compressed form. Returns the new length, or 0 when there is no file.</summary>
    public static long CompressFile(string filePath) => Replace(filePath, Compress);

    /// <summary>Replaces a compressed file by its content. A damaged file is not changed.</summary>
    public static long UnCompressFile(string filePath) => Replace(filePath, UnCompress);

    private static long Replace(string filePath, Func<byte[], byte[]> convert)
    {
        if (!File.Exists(filePath)) return 0;

        byte[] converted;
        try
        {
            converted = convert(File.ReadAllBytes(filePath));
        }
        catch (EndOfStreamException failure)
        {
            throw new EndOfStreamException($"{filePath}: {failure.Message}", failure);
        }
        catch (InvalidDataException failure)
        {
            throw new InvalidDataException($"{filePath}: {failure.Message}", failure);
        }
        catch (NotSupportedException failure)
        {
            throw new NotSupportedException($"{filePath}: {failure.Message}", failure);
        }

        WholeFile.Replace(filePath, next => File.WriteAllBytes(next, converted));
        return converted.Length;
    }
}
