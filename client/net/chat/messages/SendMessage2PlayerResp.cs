namespace Ashgrove.Protocol.Structure;

/// <summary>A private message to or from the player, or the answer that it was refused.</summary>
public class SendMessage2PlayerResp : ChatMessage
{
    private Field<bool> _beBlock;

    public SendMessage2PlayerResp()
    {
    }

    public SendMessage2PlayerResp(ChatInfo? chatInfo, bool beBlock)
    {
        (ChatInfo, BeBlock) = (chatInfo, beBlock);
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public ChatInfo? ChatInfo { get; set; }

    /// <summary>Whether the message was refused because one of the players has blocked the other.</summary>
    public bool BeBlock { get => _beBlock.Value; set => _beBlock.Set(value); }
    public bool BeBlockSpecified => _beBlock.IsSet;
    public void ResetBeBlock() => _beBlock = default;

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Message(1, ChatInfo, message => ChatInfo = message);
        codec.Value(2, ref _beBlock);
    }

    public readonly struct Isset(SendMessage2PlayerResp of)
    {
        public bool chatInfo => of.ChatInfo != null;
        public bool beBlock => of.BeBlockSpecified;
    }
}
