using Chat;

namespace GameBase;

/// <summary>A request that has not been sent or answered yet.</summary>
public class SendPacketData
{
    public short cmdID;
    public int timeNum = 1;
    public int reconnect = 1;
    public MessageBase? protoData;
}
