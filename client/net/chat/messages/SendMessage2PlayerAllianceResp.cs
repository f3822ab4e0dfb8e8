/*
 * Pairs a chat message with the data of the inviting alliance, both optional.
 * InvatePlayerAllianceResp holds a list of these.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>An invitation to an alliance.</summary>
public class SendMessage2PlayerAllianceResp : ChatMessage
{
    public SendMessage2PlayerAllianceResp()
    {
    }

    public SendMessage2PlayerAllianceResp(ChatInfo? chatInfo, ChatAllianceInfo? allianceInfo)
    {
        (ChatInfo, AllianceInfo) = (chatInfo, allianceInfo);
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public ChatInfo? ChatInfo { get; set; }
    public ChatAllianceInfo? AllianceInfo { get; set; }

    internal override void Fields(ref FieldCodec codec)
    {
        // Numbering starts with ChatInfo here, whereas SendMessage2PlayerAllianceReq has the
        // player's id as 1 and ChatInfo as 2.
        codec.Message(1, ChatInfo, message => ChatInfo = message);
        codec.Message(2, AllianceInfo, message => AllianceInfo = message);
    }

    public readonly struct Isset(SendMessage2PlayerAllianceResp of)
    {
        public bool chatInfo => of.ChatInfo != null;
        public bool allianceInfo => of.AllianceInfo != null;
    }
}
