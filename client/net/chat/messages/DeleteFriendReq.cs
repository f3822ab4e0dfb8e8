/*
 * Carries a single player id, which Fields passes to the codec together with its presence flag.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>Ends a friendship.</summary>
public class DeleteFriendReq : ChatMessage
{
    private Field<long> _uid;

    public DeleteFriendReq()
    {
    }

    public DeleteFriendReq(long uid) => Uid = uid;

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    /// <summary>
    /// Uid alone cannot show whether an id was given, since an unset one reads as 0; UidSpecified
    /// can.
    /// </summary>
    public long Uid { get => _uid.Value; set => _uid.Set(value); }
    public bool UidSpecified => _uid.IsSet;
    public void ResetUid() => _uid.IsSet = false;

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _uid);
    }

    public readonly struct Isset(DeleteFriendReq of)
    {
        public bool uid => of.UidSpecified;
    }
}
