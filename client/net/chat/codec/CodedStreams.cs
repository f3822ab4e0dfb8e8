using System;
using System.IO;
using System.Runtime.CompilerServices;

namespace Google.Protobuf;

/// <summary>
/// Reads and writes nested messages. Their length takes five bytes and is filled in after the content is written, so that it need
/// not be calculated beforehand. The scripts' messages use these methods too.
/// </summary>
public static class CodedStreams
{
    private const int LengthBytes = 5;

    /// <summary>Writes a nested message. The underlying stream must support seeking.</summary>
    public static void WriteMessage(this CodedOutputStream writer, Action<CodedOutputStream> body)
    {
        long start = Begin(writer);
        body(writer);
        End(writer, start);
    }

    /// <summary>Writes a packed list.</summary>
    public static void WriteRepeated(this CodedOutputStream writer, Action<CodedOutputStream> body) => writer.WriteMessage(body);

    /// <summary>Writes one entry of a map.</summary>
    public static void WriteMapItor(this CodedOutputStream writer, Action<CodedOutputStream> body) => writer.WriteMessage(body);

    /// <summary>Reads a nested message and checks that it ends where its length says.</summary>
    public static void ReadMessage(this CodedInputStream reader, Action<CodedInputStream> body) => reader.ReadMessage(new Body(body));

    /// <summary>Reads a packed list, and calls the delegate for each element.</summary>
    public static void ReadRepeated(this CodedInputStream reader, Action<CodedInputStream> element) => reader.ReadMessage(new Body(body =>
    {
        while (!body.IsAtEnd) element(body);
        body.ReadTag(); // makes the reader accept the end of the nested data
    }));

    /// <summary>Reads one entry of a map. An empty entry is skipped.</summary>
    public static void ReadMapItor(this CodedInputStream reader, Action<CodedInputStream> entry) => reader.ReadMessage(new Body(body =>
    {
        if (!body.IsAtEnd) entry(body);
        while (body.ReadTag() != 0) body.SkipLastField(); // skips fields that the delegate has not read
    }));

    /// <summary>Reads a list whose elements each have a tag. The first tag must already have been read.</summary>
    public static void ReadRepeatedUnPacked(this CodedInputStream reader, uint tag, Action<CodedInputStream> element)
    {
        element(reader);
        while (reader.PeekTag() == tag)
        {
            reader.ReadTag();
            element(reader);
        }
    }

    internal static long Begin(CodedOutputStream writer)
    {
        writer.Flush();
        var output = Output(writer);
        long start = output.Position;
        output.Write([0x80, 0x80, 0x80, 0x80, 0x00]);
        return start;
    }

    internal static void End(CodedOutputStream writer, long start)
    {
        writer.Flush();
        var output = Output(writer);
        long end = output.Position, length = end - start - LengthBytes;
        output.Position = start;
        for (int i = 0; i < LengthBytes - 1; i++) output.WriteByte((byte)(length >> 7 * i & 0x7F | 0x80));
        output.WriteByte((byte)(length >> 28 & 0x7F));
        output.Position = end;
        if (length >> 28 >= 128) throw new IOException($"{length}is big than int32");
    }

    // The stream is a private field of the protobuf package.
    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "output")]
    private static extern ref readonly Stream Output(CodedOutputStream writer);

    /// <summary>Lets the protobuf package read a nested message, with its checks of length and depth, through a delegate.</summary>
    private sealed class Body(Action<CodedInputStream> read) : IMessage
    {
        public Reflection.MessageDescriptor Descriptor => throw new NotSupportedException();
        public void MergeFrom(CodedInputStream input) => read(input);
        public void WriteTo(CodedOutputStream output) => throw new NotSupportedException();
        public int CalculateSize() => throw new NotSupportedException();
    }
}
