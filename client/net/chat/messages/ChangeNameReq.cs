/*
 * Reports the player's new name as a single text, kept in a Field with a set flag that the codec
 * receives by ref.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>Reports that the player has changed his name.</summary>
public class ChangeNameReq : ChatMessage
{
    private Field<string?> _name;

    public ChangeNameReq()
    {
    }

    public ChangeNameReq(string name) => Name = name;

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    /// <summary>
    /// The getter turns null into an empty string, so use NameSpecified to find out whether a name
    /// was given.
    /// </summary>
    public string Name { get => _name.Value ?? ""; set => _name.Set(value); }
    public bool NameSpecified => _name.IsSet;
    public void ResetName() => _name.IsSet = false;

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _name);
    }

    public readonly struct Isset(ChangeNameReq of)
    {
        public bool name => of.NameSpecified;
    }
}
