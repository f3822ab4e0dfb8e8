namespace Ashgrove.Protocol.Structure;

/// <summary>Something was said to this player, or could not be said.</summary>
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

    /// <summary>Which fields it has.</summary>
    public Isset isset => new(this);

    public ChatInfo? ChatInfo { get; set; }

    /// <summary>It was refused, since one blocked the other.</summary>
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
