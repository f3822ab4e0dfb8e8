/*
 * Asks for a list of players selected by a number, the only field of the message.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>Requests a list of players.</summary>
public class GetUserListReq : ChatMessage
{
    private Field<int> _type;

    public GetUserListReq()
    {
    }

    public GetUserListReq(int type) => Type = type;

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public int Type { get => _type.Value; set => _type.Set(value); }
    public bool TypeSpecified => _type.IsSet;
    /// <summary>
    /// Drops the presence flag without assigning a value, so TypeSpecified turns false whatever
    /// number was set before.
    /// </summary>
    public void ResetType() => _type.IsSet = false;

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _type);
    }

    public readonly struct Isset(GetUserListReq of)
    {
        public bool type => of.TypeSpecified;
    }
}
