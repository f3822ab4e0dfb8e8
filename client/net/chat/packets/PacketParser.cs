using System;
using System.Buffers.Binary;

namespace GameBase;

/// <summary>Reads the chat's packets from received data.</summary>
public class PacketParser
{
    private const int HeaderLength = 15;

    private Packet _packet;

    /// <summary>
    /// Reads one packet if it is complete. If only the header is complete, it is kept, and the next call continues with the body.
    /// </summary>
    /// <param name="index">The start of the unread bytes.</param>
    /// <param name="count">The number of unread bytes.</param>
    /// <param name="decodeResult">False if the data is invalid and no further packet can be read.</param>
    public bool Parse(byte[] buffer, ref int index, ref int count, ref bool decodeResult)
    {
        // Also applies to a body whose header is already read: a shorter body waits for the next packet.
        if (count < HeaderLength) return false;
        if (!_packet.hasHeader) ReadHeader(buffer.AsSpan(index), ref index, ref count);
        if (count < _packet._PacketDataSize) return false;
        _packet.hasHeader = false;
        if (_packet._PacketDataSize < 0)
        {
            decodeResult = false;
            return false;
        }
        _packet.data = DataHelper.Uncompress(buffer.AsSpan(index, _packet._PacketDataSize).ToArray());
        index += _packet._PacketDataSize;
        count -= _packet._PacketDataSize;
        decodeResult = true;
        return true;
    }

    public Packet GetPacket() => _packet;

    /// <summary>Drops a header whose body has not arrived.</summary>
    public void Reset() => _packet.hasHeader = false;

    public void Destory()
    {
    }

    private void ReadHeader(ReadOnlySpan<byte> from, ref int index, ref int count)
    {
        _packet._MagicNum = BinaryPrimitives.ReadUInt16BigEndian(from);
        _packet._HeaderCMD = from[2];
        _packet._PacketCmdID = BinaryPrimitives.ReadInt16BigEndian(from[3..]);
        _packet._Status = BinaryPrimitives.ReadInt16BigEndian(from[5..]);
        _packet._CheckNum = BinaryPrimitives.ReadInt32BigEndian(from[7..]);
        _packet._PacketDataSize = BinaryPrimitives.ReadInt32BigEndian(from[11..]);
        _packet.hasHeader = true;
        index += HeaderLength;
        count -= HeaderLength;
    }
}
