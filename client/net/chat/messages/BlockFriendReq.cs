/*
 * Names a player and the direction of the change in one bool, so that one message serves for both
 * blocking and unblocking.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>Blocks or unblocks a player.</summary>
public class BlockFriendReq : ChatMessage
{
    private Field<long> _uid;
    private Field<bool> _addOrRemove;

    public BlockFriendReq()
    {
    }

    public BlockFriendReq(long uid, bool addOrRemove)
    {
        (Uid, AddOrRemove) = (uid, addOrRemove);
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public long Uid { get => _uid.Value; set => _uid.Set(value); }
    public bool UidSpecified => _uid.IsSet;
    public void ResetUid() => _uid.IsSet = false;

    /// <summary>True blocks the player, false unblocks him.</summary>
    public bool AddOrRemove { get => _addOrRemove.Value; set => _addOrRemove.Set(value); }
    /// <summary>
    /// An unset field and an unblock both read as false, so only this flag tells them apart.
    /// </summary>
    public bool AddOrRemoveSpecified => _addOrRemove.IsSet;
    /// <summary>
    /// Puts the whole field back to its default, so that an earlier true doesn't stay behind in the
    /// value; ResetUid assigns only the flag.
    /// </summary>
    public void ResetAddOrRemove() => _addOrRemove = default;

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _uid);
        codec.Value(2, ref _addOrRemove);
    }

    public readonly struct Isset(BlockFriendReq of)
    {
        public bool uid => of.UidSpecified;
        public bool addOrRemove => of.AddOrRemoveSpecified;
    }
}
