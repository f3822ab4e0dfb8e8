/*
 * Carries player ids only, without names or other data, in one list of numbers.
 */
using System.Collections.Generic;

namespace Ashgrove.Protocol.Structure;

/// <summary>A list of players.</summary>
public class GetUserListResq : ChatMessage
{
    public GetUserListResq()
    {
    }

    public GetUserListResq(List<long> ids) => Ids = ids;

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public List<long> Ids { get; set; } = [];

    internal override void Fields(ref FieldCodec codec)
    {
        // Packed takes the list of plain numbers directly, where lists of nested messages go
        // through Messages.
        codec.Packed(1, Ids);
    }

    public readonly struct Isset(GetUserListResq of)
    {
        public bool ids => of.Ids.Count > 0;
    }
}
