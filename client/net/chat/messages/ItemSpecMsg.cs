/*
 * Holds an item id and a count, each with its own presence flag. A message made with the
 * parameterless constructor has neither set, which is different from one built with two zeros.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>An item and its count. The heartbeat sends an empty one.</summary>
public class ItemSpecMsg : ChatMessage
{
    private Field<int> _itemId, _itemCount;

    public ItemSpecMsg()
    {
    }

    public ItemSpecMsg(int itemId, int itemCount)
    {
        (ItemId, ItemCount) = (itemId, itemCount);
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public int ItemId { get => _itemId.Value; set => _itemId.Set(value); }
    public bool ItemIdSpecified => _itemId.IsSet;
    public void ResetItemId() => _itemId.IsSet = false;

    /// <summary>
    /// Reads 0 both when no count was given and when the count is 0; ItemCountSpecified separates
    /// the two cases.
    /// </summary>
    public int ItemCount { get => _itemCount.Value; set => _itemCount.Set(value); }
    public bool ItemCountSpecified => _itemCount.IsSet;
    public void ResetItemCount() => _itemCount.IsSet = false;

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _itemId);
        codec.Value(2, ref _itemCount);
    }

    public readonly struct Isset(ItemSpecMsg of)
    {
        /// <summary>
        /// These two names are also properties of the message, so the prefix of is needed to reach
        /// the message's side.
        /// </summary>
        public bool ItemId => of.ItemIdSpecified;
        public bool ItemCount => of.ItemCountSpecified;
    }
}
