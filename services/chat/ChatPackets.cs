/*
 * Converts between chat messages and the bytes on the line, with all header numbers in big-endian
 * order. ChatLine calls Header to learn how many body bytes to read, and Answer builds a whole
 * packet for the other direction. Encode and Decode handle bodies without a header, and ChatLog
 * stores messages in that form too, so a change to them also affects stored messages.
 */
using System;
using System.Buffers.Binary;
using System.IO;
using System.IO.Compression;
using Ashgrove.Protocol.Structure;
using Google.Protobuf;

namespace Cinderhold.Services.Chat;

/// <summary>Encodes the server's chat packets and decodes the clients' requests.</summary>
internal static class ChatPackets
{
    public const int RequestHeader = 13, AnswerHeader = 15;

    /// <summary>The maximum length of a request; players send only a few lines at a time.</summary>
    public const int LongestRequest = 1 << 20;

    private const ushort Magic = 0xBAFC;
    private const int WorthPacking = 512;

    public static byte[] Answer(int command, ChatMessage? message, short status = 0)
    {
        var body = message == null ? [] : Encode(message);
        // A body of 511 bytes is sent as it is, one of 512 is compressed. The length written below
        // is that of the packed body.
        if (body.Length >= WorthPacking) body = Pack(body);
        var packet = new byte[AnswerHeader + body.Length];
        BinaryPrimitives.WriteUInt16BigEndian(packet, Magic);
        BinaryPrimitives.WriteInt16BigEndian(packet.AsSpan(3), (short)command);
        BinaryPrimitives.WriteInt16BigEndian(packet.AsSpan(5), status);
        BinaryPrimitives.WriteInt32BigEndian(packet.AsSpan(11), body.Length);
        body.CopyTo(packet, AnswerHeader);
        return packet;
    }

    /// <summary>Reads the header of a request: its command and the length of its body.</summary>
    public static (int Command, int Length) Header(ReadOnlySpan<byte> request)
    {
        if (request.Length < RequestHeader || BinaryPrimitives.ReadUInt16BigEndian(request) != Magic)
            throw new InvalidDataException("a chat request begins with BA FC");
        // The length is at bytes 9 to 12, just before the body; in an answer it is at 11 to 14.
        int length = BinaryPrimitives.ReadInt32BigEndian(request[9..]);
        // The length is signed, so a set top bit reads as negative and is refused here, before the
        // caller allocates a buffer of that size.
        if (length is < 0 or > LongestRequest) throw new InvalidDataException($"a chat request of {length} bytes");
        return (BinaryPrimitives.ReadInt16BigEndian(request[3..]), length);
    }

    public static T Decode<T>(CodedInputStream body) where T : ChatMessage, new()
    {
        var message = new T();
        message.Decode(body);
        return message;
    }

    public static byte[] Encode(ChatMessage message)
    {
        var bytes = new MemoryStream();
        // The writer buffers its output, so it must be disposed before ToArray; leaveOpen keeps
        // the memory stream usable.
        using (var writer = new CodedOutputStream(bytes, leaveOpen: true)) message.Encode(writer);
        return bytes.ToArray();
    }

    private static byte[] Pack(byte[] body)
    {
        var packed = new MemoryStream();
        // Disposing the stream writes the last compressed block and the checksum, without which
        // the packed data would be incomplete.
        using (var zlib = new ZLibStream(packed, CompressionLevel.Optimal, leaveOpen: true)) zlib.Write(body);
        return packed.ToArray();
    }
}
