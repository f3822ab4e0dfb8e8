namespace GameBase;

/// <summary>One answer or notice of the chat's server.</summary>
public struct Packet
{
    /// <summary>Its header has been read, and its body is awaited.</summary>
    public bool hasHeader;
    public ushort _MagicNum;
    public byte _HeaderCMD;
    public short _PacketCmdID;

    /// <summary>0 when all went well.</summary>
    public short _Status;
    public int _CheckNum;
    public int _PacketDataSize;
    public byte[] data;
}
