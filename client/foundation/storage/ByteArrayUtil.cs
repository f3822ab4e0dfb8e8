using System;
using System.Buffers.Binary;

namespace Cinderhold;

/// <summary>Converts whole numbers to bytes and back, the highest byte first, as the game server does.</summary>
public class ByteArrayUtil
{
    public static byte[] intToBytes(int x)
    {
        var bytes = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(bytes, x);
        return bytes;
    }

    public static void intCopyToBytes(int x, byte[] bytes, ref int pos)
    {
        BinaryPrimitives.WriteInt32BigEndian(bytes.AsSpan(pos), x);
        pos += 4;
    }

    public static byte[] shortToByteArray(short s)
    {
        var bytes = new byte[2];
        BinaryPrimitives.WriteInt16BigEndian(bytes, s);
        return bytes;
    }

    public static void shortCopyToByteArray(short s, byte[] bytes, ref int pos)
    {
        BinaryPrimitives.WriteInt16BigEndian(bytes.AsSpan(pos), s);
        pos += 2;
    }

    public static int bytesToInt(byte[] bytes) => BinaryPrimitives.ReadInt32BigEndian(bytes);

    public static int readInt(byte[] bytes, ref int offset)
    {
        var value = BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(offset));
        offset += 4;
        return value;
    }

    public static short readShort(byte[] bytes, ref int offset)
    {
        var value = BinaryPrimitives.ReadInt16BigEndian(bytes.AsSpan(offset));
        offset += 2;
        return value;
    }
}
