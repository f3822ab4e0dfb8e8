using System;
using System.Buffers.Binary;
using System.IO;
using System.Threading;
using Cinderhold;
using Cinderhold.Engine;

namespace Communication;

/// <summary>Encodes requests and decodes responses. Both consist of a header of ten bytes and the message.</summary>
public class DefaultCommunicationMessageFactory : ICommunicationMessageFactory, IDataDecoder
{
    public const int HeaderSize = 10;

    private ushort _sendSequence, _lastServerSequence;

    /// <summary>Creates the messages of responses. It must be set before the first response is received.</summary>
    public IGameProtocolFactory? protocolFactory { get; set; }

    /// <summary>The sequence number of the last numbered response. The connection's thread writes it.</summary>
    public ushort lastServerSequence
    {
        get => Volatile.Read(ref _lastServerSequence);
        set => Volatile.Write(ref _lastServerSequence, value);
    }

    public void ResetSendSequence() => _sendSequence = 0;

    public IRequestPacket? CreateCommunicationMessage(object message, bool withoutOrderId)
    {
        if (message is not IGameProtocol protocol) return null;
        int code = protocol.messageCode;
        ushort orderId = withoutOrderId ? (ushort)0 : _sendSequence++;
        var body = ThriftSerialize.Serialize(protocol);
        var data = new byte[HeaderSize + body.Length];
        BinaryPrimitives.WriteUInt16BigEndian(data.AsSpan(2), orderId);
        BinaryPrimitives.WriteUInt16BigEndian(data.AsSpan(4), (ushort)code);
        BinaryPrimitives.WriteInt32BigEndian(data.AsSpan(6), body.Length);
        body.CopyTo(data, HeaderSize);
        return new DefaultRequestPacket(protocol.signature, code, orderId, data, RealTimer.elapsedMilliseconds);
    }

    public IResponsePacket? CreateCommunicationMessage(byte[] bytes) => Read(bytes, 0, bytes.Length);

    public object? Decode(byte[] bytes, int offset, int length) => Read(bytes, offset, length);

    /// <summary>Decodes a response. If the data is incomplete, the message is returned with the fields read so far.</summary>
    private DefaultResponsePacket? Read(byte[] bytes, int offset, int length)
    {
        long time = RealTimer.elapsedMilliseconds;
        IGameProtocol? message = null;
        int id = 0, orderId = 0;
        try
        {
            if (length < HeaderSize) throw new EndOfStreamException($"expected a response of {HeaderSize} bytes or more, got {length}");
            var header = bytes.AsSpan(offset, HeaderSize);
            orderId = BinaryPrimitives.ReadUInt16BigEndian(header[2..]);
            if (header[1] == 1) lastServerSequence = (ushort)orderId;
            id = BinaryPrimitives.ReadUInt16BigEndian(header[4..]);
            int bodyLength = BinaryPrimitives.ReadInt32BigEndian(header[6..]);
            message = protocolFactory?.CreateProtocol(id);
            if (message == null) Log.Warning($"response {id}: no message has this code");
            // The array is reused, so an older response may follow this one.
            if (bodyLength > length - HeaderSize) throw new EndOfStreamException($"expected a body of 0 to {length - HeaderSize} bytes, got {bodyLength}");
            ThriftSerialize.DeSerialize(message, bytes, offset + HeaderSize, bodyLength, compressed: header[0] != 0);
        }
        catch (Exception error) when (error is not ObjectDisposedException)
        {
            Log.Error($"response {id} ({message?.signature ?? "unknown"}): {error.Message}");
        }
        return message == null ? null : new DefaultResponsePacket(message.signature, message.messageCode, orderId, message, time);
    }
}
