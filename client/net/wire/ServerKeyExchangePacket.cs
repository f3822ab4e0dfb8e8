using System.IO;

namespace Cinderhold;

/// <summary>The server's answer to the client's key: the server's public key and its signature.</summary>
public sealed class ServerKeyExchangePacket
{
    public const byte Magic = 0x40;

    public byte Version { get; set; } = 1;
    public byte[] PublicKey { get; set; } = [];

    /// <summary>The signature; null if the packet has none.</summary>
    public byte[]? Signature { get; set; }

    public static byte[] Encode(ServerKeyExchangePacket packet)
    {
        using var buffer = new ByteBuf();
        buffer.Write(Magic);
        buffer.Write(packet.Version);
        KeyField.Write(buffer, packet.PublicKey);
        KeyField.Write(buffer, packet.Signature ?? []);
        return buffer.Bytes;
    }

    public static ServerKeyExchangePacket Decode(byte[] bytes)
    {
        using var buffer = new ByteBuf(bytes);
        if (buffer.ReadByte() != Magic) throw new InvalidDataException("Invalid magic number");
        var packet = new ServerKeyExchangePacket { Version = buffer.ReadByte(), PublicKey = KeyField.Read(buffer, "public key") };
        var signature = KeyField.Read(buffer, "signature");
        packet.Signature = signature.Length > 0 ? signature : null;
        return packet;
    }
}
