using System.IO;

namespace Cinderhold;

/// <summary>The first packet of a connection: the client's public key, unencrypted.</summary>
public sealed class ClientKeyExchangePacket
{
    public const byte Magic = 0x3F;

    public byte Version { get; set; } = 1;
    public byte[] PublicKey { get; set; } = [];

    public static byte[] Encode(ClientKeyExchangePacket packet)
    {
        using var buffer = new ByteBuf();
        buffer.Write(Magic);
        buffer.Write(packet.Version);
        KeyField.Write(buffer, packet.PublicKey);
        return buffer.Bytes;
    }

    public static ClientKeyExchangePacket Decode(byte[] bytes)
    {
        using var buffer = new ByteBuf(bytes);
        if (buffer.ReadByte() != Magic) throw new InvalidDataException("Invalid magic number");
        return new ClientKeyExchangePacket { Version = buffer.ReadByte(), PublicKey = KeyField.Read(buffer, "public key") };
    }
}
