namespace Ashgrove.Protocol.Structure;

/// <summary>Asks a player to be friends.</summary>
public class AddFriendsReq : ChatMessage
{
    private Field<long> _uid;

    public AddFriendsReq()
    {
    }

    public AddFriendsReq(long uid) => Uid = uid;

    /// <summary>Which fields it has.</summary>
    public Isset isset => new(this);

    public long Uid { get => _uid.Value; set => _uid.Set(value); }
    public bool UidSpecified => _uid.IsSet;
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
