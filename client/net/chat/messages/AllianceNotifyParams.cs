/*
 * Pairs a type number with the texts that fill in a notice, where the number has a set flag and
 * the list counts as set once it holds an entry.
 */
using System.Collections.Generic;

namespace Ashgrove.Protocol.Structure;

/// <summary>The parameters of one kind for the text of a notice.</summary>
public class AllianceNotifyParams : ChatMessage
{
    private Field<int> _type;

    public AllianceNotifyParams()
    {
    }

    public AllianceNotifyParams(int type, List<string> @params)
    {
        (Type, Params) = (type, @params);
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public int Type { get => _type.Value; set => _type.Set(value); }
    public bool TypeSpecified => _type.IsSet;
    public void ResetType() => _type.IsSet = false;

    /// <summary>
    /// Starts as an empty list because isset reads its Count, which would throw on null. The setter
    /// keeps the caller's own list.
    /// </summary>
    public List<string> Params { get; set; } = [];

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _type);
        codec.Texts(2, Params);
    }

    public readonly struct Isset(AllianceNotifyParams of)
    {
        public bool type => of.TypeSpecified;
        public bool @params => of.Params.Count > 0;
    }
}
