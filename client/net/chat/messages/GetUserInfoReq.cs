/*
 * Carries the id of the player whose data is wanted, as the one field that the codec sees.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>Requests the data of a player.</summary>
public class GetUserInfoReq : ChatMessage
{
    private Field<long> _uid;

    public GetUserInfoReq()
    {
    }

    public GetUserInfoReq(long uid) => Uid = uid;

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public long Uid { get => _uid.Value; set => _uid.Set(value); }
    public bool UidSpecified => _uid.IsSet;
    public void ResetUid() => _uid.IsSet = false;

    internal override void Fields(ref FieldCodec codec)
    {
        // Passed by ref so that the codec can fill in the id and its flag as well as read them.
        codec.Value(1, ref _uid);
    }

    public readonly struct Isset(GetUserInfoReq of)
    {
        public bool uid => of.UidSpecified;
    }
}
