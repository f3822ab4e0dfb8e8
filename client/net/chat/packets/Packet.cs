namespace GameBase;

/// <summary>A packet from the chat server: an answer or a notification.</summary>
public struct Packet
{
    /// <summary>Whether the header was read but the body is still incomplete.</summary>
    public bool hasHeader;
    public ushort _MagicNum;
    public byte _HeaderCMD;
    public short _PacketCmdID;

    /// <summary>0 means success.</summary>
    public short _Status;
    public int _CheckNum;
    public int _PacketDataSize;
    public byte[] data;
}
