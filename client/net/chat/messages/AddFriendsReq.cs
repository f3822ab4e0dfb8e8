/*
 * Names the player to befriend by a single id, kept in a Field with a set flag, so that an unset
 * id can be told from 0.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>Sends a friend request to a player.</summary>
public class AddFriendsReq : ChatMessage
{
    private Field<long> _uid;

    public AddFriendsReq()
    {
    }

    public AddFriendsReq(long uid) => Uid = uid;

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public long Uid { get => _uid.Value; set => _uid.Set(value); }
    public bool UidSpecified => _uid.IsSet;
    /// <summary>
    /// Assigns the flag alone, so ask UidSpecified, not Uid, whether an id is present.
    /// </summary>
    public void ResetUid() => _uid.IsSet = false;

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _uid);
    }

    public readonly struct Isset(AddFriendsReq of)
    {
        public bool uid => of.UidSpecified;
    }
}
