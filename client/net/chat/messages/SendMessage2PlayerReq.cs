/*
 * Addresses a chat message to a single player by id. The id has a presence flag, and the nested
 * ChatInfo is missing when null.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>Sends a message to one player.</summary>
public class SendMessage2PlayerReq : ChatMessage
{
    private Field<long> _uid;

    public SendMessage2PlayerReq()
    {
    }

    public SendMessage2PlayerReq(long uid, ChatInfo? chatInfo)
    {
        (Uid, ChatInfo) = (uid, chatInfo);
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public long Uid { get => _uid.Value; set => _uid.Set(value); }
    public bool UidSpecified => _uid.IsSet;
    /// <summary>
    /// Affects the id alone; to remove the nested message as well, set ChatInfo to null.
    /// </summary>
    public void ResetUid() => _uid.IsSet = false;

    public ChatInfo? ChatInfo { get; set; }

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _uid);
        codec.Message(2, ChatInfo, message => ChatInfo = message);
    }

    public readonly struct Isset(SendMessage2PlayerReq of)
    {
        public bool uid => of.UidSpecified;
        public bool chatInfo => of.ChatInfo != null;
    }
}
