using System;
using System.Buffers.Binary;

namespace GameBase;

/// <summary>Adds the header to a request. All calls write to the same buffer, so use the result before the next call.</summary>
public class SendPacketParser
{
    public const int HeaderLength = 13;

    private const ushort Magic = 0xBAFC;

    public byte[] buffer { get; private set; } = new byte[512];
    public int BUFFER_LENGTH => buffer.Length;

    /// <param name="packageSize">The length of the packet in the buffer.</param>
    public byte[] Serialize(short cmdId, byte[] bytesData, int bytesSize, out int packageSize)
    {
        packageSize = bytesSize + HeaderLength;
        if (packageSize > buffer.Length) buffer = new byte[packageSize];
        else Array.Clear(buffer);
        BinaryPrimitives.WriteUInt16BigEndian(buffer, Magic);
        BinaryPrimitives.WriteInt16BigEndian(buffer.AsSpan(3), cmdId);
        BinaryPrimitives.WriteInt32BigEndian(buffer.AsSpan(9), bytesSize);
        bytesData.AsSpan(0, bytesSize).CopyTo(buffer.AsSpan(HeaderLength));
        return buffer;
    }
}
