/*
 * Wraps a complete SendMessage2ScreenReq together with the item that pays for it, so the payment
 * and the broadcast travel in one request. The item id and the purchase choice carry presence
 * flags, while the nested message is missing when null.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>Sends a broadcast, and uses up the item that it costs.</summary>
public class TrumpetReq : ChatMessage
{
    private Field<long> _itemId;
    private Field<bool> _isImmediately;

    public TrumpetReq()
    {
    }

    public TrumpetReq(long itemId, bool isImmediately, SendMessage2ScreenReq? message)
    {
        ItemId = itemId;
        IsImmediately = isImmediately;
        Message = message;
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public long ItemId { get => _itemId.Value; set => _itemId.Set(value); }
    public bool ItemIdSpecified => _itemId.IsSet;
    public void ResetItemId() => _itemId.IsSet = false;

    /// <summary>Whether the item is bought first.</summary>
    public bool IsImmediately { get => _isImmediately.Value; set => _isImmediately.Set(value); }
    public bool IsImmediatelySpecified => _isImmediately.IsSet;
    /// <summary>
    /// Resets value and flag together, so IsImmediately reads false afterwards.
    /// </summary>
    public void ResetIsImmediately() => _isImmediately = default;

    public SendMessage2ScreenReq? Message { get; set; }

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _itemId);
        codec.Value(2, ref _isImmediately);
        // Nesting goes two levels deep: this hands over the broadcast, whose own Fields method
        // covers the ChatInfo inside it.
        codec.Message(3, Message, message => Message = message);
    }

    public readonly struct Isset(TrumpetReq of)
    {
        public bool itemId => of.ItemIdSpecified;
        public bool isImmediately => of.IsImmediatelySpecified;
        public bool message => of.Message != null;
    }
}
