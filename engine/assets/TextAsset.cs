using System;
using System.Text;

namespace Cinderhold.Engine;

/// <summary>A file of text or of any other bytes.</summary>
public sealed class TextAsset : EngineObject
{
    private string? _text;

    public TextAsset(string text) : this(Encoding.UTF8.GetBytes(text)) => _text = text;
    public TextAsset(byte[] bytes) => Bytes = bytes;

    public byte[] Bytes { get; private set; }

    /// <summary>The bytes read as UTF-8, with or without a byte order mark.</summary>
    public string Text => _text ??= Encoding.UTF8.GetString(Bytes.AsSpan().StartsWith("\uFEFF"u8) ? Bytes.AsSpan(3) : Bytes);

    public override string ToString() => Text;

    private protected override EngineObject CopyAsset() => new TextAsset(Bytes) { Name = Name };

    private protected override void OnDestroying() => (Bytes, _text) = ([], "");
}
