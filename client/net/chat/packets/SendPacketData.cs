using Chat;

namespace GameBase;

/// <summary>A request that waits for its answer.</summary>
public class SendPacketData
{
    public short cmdID;
    public int timeNum = 1;
    public int reconnect = 1;
    public MessageBase? protoData;
}
