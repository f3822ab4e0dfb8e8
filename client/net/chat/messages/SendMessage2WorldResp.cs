using System.Collections.Generic;

namespace Ashgrove.Protocol.Structure;

/// <summary>A message to all players, or a notice of the game.</summary>
public class SendMessage2WorldResp : ChannelDelivery
{
    public SendMessage2WorldResp()
    {
    }

    public SendMessage2WorldResp(List<ChatInfo> chatInfos, string languageKey, List<AllianceNotifyParams> allianceNotifyParams)
        : base(chatInfos, languageKey, allianceNotifyParams)
    {
    }
}
