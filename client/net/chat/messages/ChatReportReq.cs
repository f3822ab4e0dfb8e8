/*
 * Pairs a player's id with the text being reported, each in a Field with its own presence flag.
 * The properties and the codec work on the same two fields, and Isset only forwards the flags.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>Reports a player's message to the game's support.</summary>
public class ChatReportReq : ChatMessage
{
    private Field<long> _uid;
    private Field<string?> _chatContent;

    public ChatReportReq()
    {
    }

    public ChatReportReq(long uid, string chatContent)
    {
        (Uid, ChatContent) = (uid, chatContent);
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public long Uid { get => _uid.Value; set => _uid.Set(value); }
    public bool UidSpecified => _uid.IsSet;
    public void ResetUid() => _uid.IsSet = false;

    /// <summary>
    /// A null text reads back as an empty string, so ChatContentSpecified is the way to tell a
    /// missing text from an empty one.
    /// </summary>
    public string ChatContent { get => _chatContent.Value ?? ""; set => _chatContent.Set(value); }
    public bool ChatContentSpecified => _chatContent.IsSet;
    public void ResetChatContent() => _chatContent.IsSet = false;

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _uid);
        codec.Value(2, ref _chatContent);
    }

    public readonly struct Isset(ChatReportReq of)
    {
        public bool uid => of.UidSpecified;
        public bool chatContent => of.ChatContentSpecified;
    }
}
