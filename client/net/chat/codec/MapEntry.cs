namespace Ashgrove.Protocol.Structure;

/// <summary>A key and its text, as maps are written.</summary>
internal sealed class MapEntry : ChatMessage
{
    private Field<int> _key;
    private Field<string?> _text;

    public MapEntry()
    {
    }

    public MapEntry(int key, string text) => (_key.Value, _text.Value) = (key, text);

    public int Key => _key.Value;
    public string Text => _text.Value ?? "";

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _key);
        codec.Value(2, ref _text);
    }
}
