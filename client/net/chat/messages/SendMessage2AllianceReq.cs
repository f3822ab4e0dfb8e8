/*
 * Addresses a chat message to an alliance by its id. The id is a Field with a presence flag; the
 * nested ChatInfo has none and counts as set when it is not null.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>Sends a message to an alliance.</summary>
public class SendMessage2AllianceReq : ChatMessage
{
    private Field<long> _allianceID;

    public SendMessage2AllianceReq()
    {
    }

    public SendMessage2AllianceReq(long allianceID, ChatInfo? chatInfo)
    {
        (AllianceID, ChatInfo) = (allianceID, chatInfo);
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public long AllianceID { get => _allianceID.Value; set => _allianceID.Set(value); }
    public bool AllianceIDSpecified => _allianceID.IsSet;
    public void ResetAllianceID() => _allianceID.IsSet = false;

    /// <summary>
    /// May stay null, in which case isset.chatInfo is false and the codec is handed null.
    /// </summary>
    public ChatInfo? ChatInfo { get; set; }

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _allianceID);
        codec.Message(2, ChatInfo, message => ChatInfo = message);
    }

    public readonly struct Isset(SendMessage2AllianceReq of)
    {
        public bool allianceID => of.AllianceIDSpecified;
        public bool chatInfo => of.ChatInfo != null;
    }
}
