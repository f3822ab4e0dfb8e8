using System.IO;
using Chat;
using Google.Protobuf;

namespace GameBase;

/// <summary>Encodes messages. All calls write to the same buffer, so use the result before the next call.</summary>
public class ProtoParser
{
    private readonly MemoryStream _stream = new();
    private readonly CodedOutputStream _writer;

    public ProtoParser() => _writer = new CodedOutputStream(_stream);

    /// <param name="size">The length of the message in the buffer.</param>
    public byte[] Serialize(MessageBase data, out int size)
    {
        _writer.Flush(); // discards the rest of a message whose encoding failed
        _stream.SetLength(0);
        data.Encode(_writer);
        _writer.Flush();
        size = (int)_stream.Length;
        return _stream.GetBuffer();
    }
}
