/*
 * Carries the name to search for as a single text field with a presence flag.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>Searches for players by name.</summary>
public class SearchFriends : ChatMessage
{
    private Field<string?> _name;

    public SearchFriends()
    {
    }

    public SearchFriends(string name) => Name = name;

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    /// <summary>
    /// The getter replaces null with an empty string, so callers can use the result without a null
    /// check.
    /// </summary>
    public string Name { get => _name.Value ?? ""; set => _name.Set(value); }
    public bool NameSpecified => _name.IsSet;
    public void ResetName() => _name.IsSet = false;

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _name);
    }

    public readonly struct Isset(SearchFriends of)
    {
        public bool name => of.NameSpecified;
    }
}
