/*
 * Stores an alliance card as JSON in the message and reads it back on demand. TakeInvitation sets
 * the type first and assigns Src_msg last, because that setter fills orgMsg and then reads
 * allianceInfo to build the text. The parsed card stays cached until the next invitation clears
 * it.
 */
using System.Text.Json;
using Ashgrove.Protocol.Structure;

namespace Cinderhold;

// For an invitation to an alliance, the message contains the alliance's card as JSON instead of a text.
public partial class ChatVO
{
    private ChatAllianceInfo? _allianceInfo;

    public ChatAllianceInfo? allianceInfo
    {
        get
        {
            // A failed parse is not cached, so the next read parses orgMsg and logs again.
            if (_allianceInfo != null || !isAllianceInviteMessage || string.IsNullOrEmpty(orgMsg)) return _allianceInfo;
            try
            {
                return _allianceInfo = JsonSerializer.Deserialize<ChatAllianceInfo>(orgMsg);
            }
            catch (JsonException failure)
            {
                D.error("{0}::{1}", orgMsg, failure.Message);
                return null;
            }
        }
    }

    /// <summary>Turns this message into the invitation and replaces its former content.</summary>
    internal void TakeInvitation(ChatInfo info, ChatAllianceInfo? card)
    {
        type = ChatType.ALLIANCE_INVITE;
        typeid = (long)ChatType.ALLIANCE_INVITE;
        id = info.Time;
        send_time = info.Time;
        TakeParties(info);
        displayTime = false;
        ItemHeight = 0;
        _allianceInfo = null;
        // The property names must match those of ChatAllianceInfo, because allianceInfo
        // deserializes this same text.
        Src_msg = card == null
            ? ChatText.Plain(info.Message)
            : JsonSerializer.Serialize(new
            {
                card.Allianceid,
                card.Flag,
                card.Tag,
                card.Name,
                card.LeaderUid,
                card.LeaderName,
                card.Members,
                card.MembersCount,
                card.Power,
            });
    }
}
