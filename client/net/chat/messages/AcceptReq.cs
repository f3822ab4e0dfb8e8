/*
 * Carries the answer to a friend request as a player's id and a yes or no, each in a Field whose
 * set flag is shared by the Specified properties and isset, while Fields hands both to the codec
 * by number.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>Accepts or refuses a friend request.</summary>
public class AcceptReq : ChatMessage
{
    private Field<long> _uid;
    private Field<bool> _accept;

    public AcceptReq()
    {
    }

    public AcceptReq(long uid, bool accept)
    {
        (Uid, Accept) = (uid, accept);
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public long Uid { get => _uid.Value; set => _uid.Set(value); }
    public bool UidSpecified => _uid.IsSet;
    public void ResetUid() => _uid.IsSet = false;

    /// <summary>True accepts the request, false refuses it.</summary>
    public bool Accept { get => _accept.Value; set => _accept.Set(value); }
    public bool AcceptSpecified => _accept.IsSet;
    /// <summary>
    /// Replaces the whole field, so the answer goes back to its default along with the flag;
    /// ResetUid assigns the flag alone.
    /// </summary>
    public void ResetAccept() => _accept = default;

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _uid);
        codec.Value(2, ref _accept);
    }

    public readonly struct Isset(AcceptReq of)
    {
        public bool uid => of.UidSpecified;
        public bool accept => of.AcceptSpecified;
    }
}
