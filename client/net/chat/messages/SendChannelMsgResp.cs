using System.Collections.Generic;

namespace Ashgrove.Protocol.Structure;

/// <summary>A message that was sent to a channel.</summary>
public class SendChannelMsgResp : ChannelDelivery
{
    public SendChannelMsgResp()
    {
    }

    public SendChannelMsgResp(List<ChatInfo> chatInfos, string languageKey, List<AllianceNotifyParams> allianceNotifyParams)
        : base(chatInfos, languageKey, allianceNotifyParams)
    {
    }
}
