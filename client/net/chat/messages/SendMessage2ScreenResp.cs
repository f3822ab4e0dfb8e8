/*
 * Adds no fields of its own and passes the messages, text key and parameters on to the
 * ChannelDelivery constructor.
 */
using System.Collections.Generic;

namespace Ashgrove.Protocol.Structure;

/// <summary>A broadcast, or a notice of the game.</summary>
public class SendMessage2ScreenResp : ChannelDelivery
{
    public SendMessage2ScreenResp()
    {
    }

    public SendMessage2ScreenResp(List<ChatInfo> chatInfos, string languageKey, List<AllianceNotifyParams> allianceNotifyParams)
        : base(chatInfos, languageKey, allianceNotifyParams)
    {
    }
}
