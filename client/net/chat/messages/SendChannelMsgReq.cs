/*
 * Combines a channel number with the chat message to deliver there. The number has a presence
 * flag, while the nested ChatInfo is marked as missing by null.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>Sends a message to a channel.</summary>
public class SendChannelMsgReq : ChatMessage
{
    private Field<int> _type;

    public SendChannelMsgReq()
    {
    }

    public SendChannelMsgReq(int type, ChatInfo? chatInfo)
    {
        (Type, ChatInfo) = (type, chatInfo);
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public int Type { get => _type.Value; set => _type.Set(value); }
    public bool TypeSpecified => _type.IsSet;
    public void ResetType() => _type.IsSet = false;

    public ChatInfo? ChatInfo { get; set; }

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _type);
        // The codec gets the current ChatInfo and a callback that puts another in its place.
        codec.Message(2, ChatInfo, message => ChatInfo = message);
    }

    public readonly struct Isset(SendChannelMsgReq of)
    {
        public bool type => of.TypeSpecified;
        public bool chatInfo => of.ChatInfo != null;
    }
}
