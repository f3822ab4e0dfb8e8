using System;
using System.Buffers.Binary;
using System.IO;
using Communication;

namespace Cinderhold.Services.Game;

/// <summary>Decodes the requests and encodes the responses of the game connection.</summary>
internal static class GameFrames
{
    private const int HeaderSize = DefaultCommunicationMessageFactory.HeaderSize, WorthPacking = 512;

    public static (int OrderId, Envelope Message) Read(GameMessages codes, byte[] data, int length)
    {
        if (length < HeaderSize) throw new InvalidDataException($"expected a request of {HeaderSize} bytes or more, got {length}");
        int orderId = BinaryPrimitives.ReadUInt16BigEndian(data.AsSpan(2)), code = BinaryPrimitives.ReadUInt16BigEndian(data.AsSpan(4));
        int bodyLength = BinaryPrimitives.ReadInt32BigEndian(data.AsSpan(6));
        if (bodyLength != length - HeaderSize)
            throw new InvalidDataException($"request {code}: expected a body of {length - HeaderSize} bytes, got {bodyLength}");
        var message = (Envelope?)codes.CreateProtocol(code) ?? throw new InvalidDataException($"no request has the code {code}");
        ThriftSerialize.DeSerialize(message, data, HeaderSize, bodyLength, compressed: false);
        return (orderId, message);
    }

    /// <param name="sequence">The sequence number of the response, by which a client continues after a reconnection; 0 for none.</param>
    public static byte[] Write(Envelope message, ushort sequence = 0)
    {
        var body = ThriftSerialize.Serialize(message);
        bool isPacked = body.Length >= WorthPacking;
        if (isPacked) body = Pack(body);
        var data = new byte[HeaderSize + body.Length];
        data[0] = isPacked ? (byte)1 : (byte)0;
        data[1] = sequence != 0 ? (byte)1 : (byte)0;
        BinaryPrimitives.WriteUInt16BigEndian(data.AsSpan(2), sequence);
        BinaryPrimitives.WriteUInt16BigEndian(data.AsSpan(4), (ushort)message.messageCode);
        BinaryPrimitives.WriteInt32BigEndian(data.AsSpan(6), body.Length);
        body.CopyTo(data, HeaderSize);
        return data;
    }

    private static byte[] Pack(byte[] body)
    {
        var packed = new MemoryStream();
        using (var stream = new LZ4Stream(packed, LZ4StreamMode.Compress, LZ4StreamFlags.IsolateInnerStream)) stream.Write(body);
        return packed.ToArray();
    }
}
