namespace Ashgrove.Protocol.Structure;

/// <summary>A player, in short.</summary>
public class UserInfo : ChatMessage
{
    private Field<string?> _name;

    public UserInfo()
    {
    }

    public UserInfo(string name) => Name = name;

    /// <summary>Which fields it has.</summary>
    public Isset isset => new(this);

    public string Name { get => _name.Value ?? ""; set => _name.Set(value); }
    public bool NameSpecified => _name.IsSet;
    public void ResetName() => _name.IsSet = false;

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _name);
    }

    public readonly struct Isset(UserInfo of)
    {
        public bool name => of.NameSpecified;
    }
}
