using System.IO;
using Chat;
using Google.Protobuf;

namespace GameBase;

/// <summary>Writes messages, each into the same buffer: use it before the next.</summary>
public class ProtoParser
{
    private readonly MemoryStream _stream = new();
    private readonly CodedOutputStream _writer;

    public ProtoParser() => _writer = new CodedOutputStream(_stream);

    /// <param name="size">How many bytes of the buffer are the message.</param>
    public byte[] Serialize(MessageBase data, out int size)
    {
        _writer.Flush(); // what a message left that could not be written to its end
        _stream.SetLength(0);
        data.Encode(_writer);
        _writer.Flush();
        size = (int)_stream.Length;
        return _stream.GetBuffer();
    }
}
