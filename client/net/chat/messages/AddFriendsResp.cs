/*
 * Carries the id, name and ico of a player in a friend request, each in a Field that the property,
 * its Specified flag and the codec share.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>A player who sent a friend request, or accepted one.</summary>
public class AddFriendsResp : ChatMessage
{
    private Field<long> _uid;
    private Field<string?> _name, _ico;

    public AddFriendsResp()
    {
    }

    public AddFriendsResp(long uid, string name, string ico)
    {
        Uid = uid;
        Name = name;
        Ico = ico;
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public long Uid { get => _uid.Value; set => _uid.Set(value); }
    public bool UidSpecified => _uid.IsSet;
    public void ResetUid() => _uid.IsSet = false;

    /// <summary>
    /// A null value reads as an empty string, so callers need no null check; NameSpecified tells an
    /// unset name from an empty one.
    /// </summary>
    public string Name { get => _name.Value ?? ""; set => _name.Set(value); }
    public bool NameSpecified => _name.IsSet;
    public void ResetName() => _name.IsSet = false;

    public string Ico { get => _ico.Value ?? ""; set => _ico.Set(value); }
    public bool IcoSpecified => _ico.IsSet;
    public void ResetIco() => _ico.IsSet = false;

    internal override void Fields(ref FieldCodec codec)
    {
        // The fields go by ref so that the codec works on the message's own fields and not on
        // copies. The numbers identify them and must stay unique within the message.
        codec.Value(1, ref _uid);
        codec.Value(2, ref _name);
        codec.Value(3, ref _ico);
    }

    public readonly struct Isset(AddFriendsResp of)
    {
        public bool uid => of.UidSpecified;
        public bool name => of.NameSpecified;
        public bool ico => of.IcoSpecified;
    }
}
