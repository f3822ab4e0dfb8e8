namespace Ashgrove.Protocol.Structure;

/// <summary>An entry of a map, which is written as a message with a key and a text.</summary>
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
