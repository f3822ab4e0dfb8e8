/*
 * Reports the player's new alliance by its id alone, kept in a Field whose set flag is what
 * AllianceidSpecified and isset read.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>Reports that the player has changed his alliance.</summary>
public class ChangeAllianceReq : ChatMessage
{
    private Field<long> _allianceid;

    public ChangeAllianceReq()
    {
    }

    /// <summary>
    /// Goes through the property, so Set is called even for an id of 0; the empty constructor
    /// leaves the field untouched.
    /// </summary>
    public ChangeAllianceReq(long allianceid) => Allianceid = allianceid;

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public long Allianceid { get => _allianceid.Value; set => _allianceid.Set(value); }
    public bool AllianceidSpecified => _allianceid.IsSet;
    public void ResetAllianceid() => _allianceid.IsSet = false;

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _allianceid);
    }

    public readonly struct Isset(ChangeAllianceReq of)
    {
        public bool allianceid => of.AllianceidSpecified;
    }
}
