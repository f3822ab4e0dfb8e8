using System.IO;
using System.IO.Compression;

namespace GameBase;

/// <summary>Decompresses the bodies of packets. The server compresses large ones.</summary>
public static class DataHelper
{
    // The maximum size after decompression, since a body of a few bytes could expand to gigabytes.
    private const int LongestBody = 64 << 20;

    public static bool ChcekUnpress(byte[] bytes) => bytes.Length >= 2 && bytes[0] == 0x78 && bytes[1] is (0x9C or 0xDA);

    /// <summary>Decompresses a body, or returns it unchanged if it is not compressed.</summary>
    public static byte[] Uncompress(byte[] bytes)
    {
        if (!ChcekUnpress(bytes)) return bytes;
        using var packed = new ZLibStream(new MemoryStream(bytes), CompressionMode.Decompress);
        var body = new MemoryStream();
        var chunk = new byte[16384];
        for (int read; (read = packed.Read(chunk)) > 0;)
        {
            if (body.Length + read > LongestBody) throw new InvalidDataException($"a chat packet unpacks to more than {LongestBody} bytes");
            body.Write(chunk, 0, read);
        }
        return body.ToArray();
    }
}
