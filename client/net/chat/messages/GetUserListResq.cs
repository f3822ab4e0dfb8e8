using System.Collections.Generic;

namespace Ashgrove.Protocol.Structure;

/// <summary>The players of a list.</summary>
public class GetUserListResq : ChatMessage
{
    public GetUserListResq()
    {
    }

    public GetUserListResq(List<long> ids) => Ids = ids;

    /// <summary>Which fields it has.</summary>
    public Isset isset => new(this);

    public List<long> Ids { get; set; } = [];

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Packed(1, Ids);
    }

    public readonly struct Isset(GetUserListResq of)
    {
        public bool ids => of.Ids.Count > 0;
    }
}
