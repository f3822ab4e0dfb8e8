using System;
using System.Buffers.Binary;

namespace GameBase;

/// <summary>Cuts the chat's packets out of what has arrived.</summary>
public class PacketParser
{
    private const int HeaderLength = 15;

    private Packet _packet;

    /// <summary>
    /// Takes one packet, if a whole one is there. A header that came without its body is kept: the next call expects
    /// only the body.
    /// </summary>
    /// <param name="index">Where the unread bytes begin.</param>
    /// <param name="count">How many there are.</param>
    /// <param name="decodeResult">False when no packet can follow any more.</param>
    public bool Parse(byte[] buffer, ref int index, ref int count, ref bool decodeResult)
    {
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

    /// <summary>Forgets a header that waits for its body.</summary>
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
