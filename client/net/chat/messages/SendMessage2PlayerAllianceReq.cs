/*
 * Sends an invitation as three parts: the invited player's id, a chat message and the data of the
 * alliance. The id keeps a presence flag, and the two nested messages are optional and use null
 * for a missing value.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>Invites a player to an alliance.</summary>
public class SendMessage2PlayerAllianceReq : ChatMessage
{
    private Field<long> _uid;

    public SendMessage2PlayerAllianceReq()
    {
    }

    public SendMessage2PlayerAllianceReq(long uid, ChatInfo? chatInfo, ChatAllianceInfo? allianceInfo)
    {
        Uid = uid;
        ChatInfo = chatInfo;
        AllianceInfo = allianceInfo;
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public long Uid { get => _uid.Value; set => _uid.Set(value); }
    public bool UidSpecified => _uid.IsSet;
    public void ResetUid() => _uid.IsSet = false;

    public ChatInfo? ChatInfo { get; set; }
    public ChatAllianceInfo? AllianceInfo { get; set; }

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _uid);
        // Each nested message has its own callback, which must assign the same property that is
        // passed beside it, or decoded data would land in the wrong place.
        codec.Message(2, ChatInfo, message => ChatInfo = message);
        codec.Message(3, AllianceInfo, message => AllianceInfo = message);
    }

    public readonly struct Isset(SendMessage2PlayerAllianceReq of)
    {
        public bool uid => of.UidSpecified;
        public bool chatInfo => of.ChatInfo != null;
        public bool allianceInfo => of.AllianceInfo != null;
    }
}
