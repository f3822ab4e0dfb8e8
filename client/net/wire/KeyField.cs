using System.IO;

namespace Cinderhold;

/// <summary>Reads and writes a key or a signature with a preceding length.</summary>
internal static class KeyField
{
    public static void Write(ByteBuf buffer, byte[] field)
    {
        buffer.Write(checked((short)field.Length));
        buffer.Write(field);
    }

    public static byte[] Read(ByteBuf buffer, string name)
    {
        short length = buffer.ReadShort();
        if (length < 0) throw new InvalidDataException($"key exchange: expected the length of the {name}, got {length}");
        var field = buffer.ReadBytes(length);
        return field.Length == length ? field : throw new EndOfStreamException($"key exchange: expected {length} bytes of the {name}, got {field.Length}");
    }
}
