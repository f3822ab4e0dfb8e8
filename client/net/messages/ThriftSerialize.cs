using System;
using System.IO;
using Cinderhold;
using Google.Protobuf;

namespace Communication;

/// <summary>Encodes and decodes the bodies of messages.</summary>
public static class ThriftSerialize
{
    public static byte[] Serialize(IGameProtocol? message)
    {
        if (message == null) return [];
        var bytes = new MemoryStream();
        var writer = new CodedOutputStream(bytes);
        message.Encode(writer);
        writer.Flush();
        return bytes.ToArray();
    }

    public static void DeSerialize(IGameProtocol? message, byte[]? bytes, int offset, int length, bool compressed)
    {
        if (message == null || bytes == null) return;
        if (length < 0 || length > bytes.Length - offset)
            throw new InvalidDataException($"expected a body of 0 to {bytes.Length - offset} bytes, got {length}");
        if (compressed)
        {
            bytes = LZ4Stream.Unpack(bytes.AsSpan(offset, length));
            (offset, length) = (0, bytes.Length);
        }
        message.Decode(new CodedInputStream(bytes, offset, length));
    }
}
