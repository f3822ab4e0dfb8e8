using System;
using System.IO;
using System.Runtime.CompilerServices;

namespace Google.Protobuf;

/// <summary>
/// Nested bodies for the coded streams. Written ones say their length in five bytes, put in place when the body is
/// there: no message needs to know its size beforehand. The scripts' messages use these too.
/// </summary>
public static class CodedStreams
{
    private const int LengthBytes = 5;

    /// <summary>Writes a nested message. The stream behind the writer must be able to go back.</summary>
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

    /// <summary>Reads a nested message, which must end where its length says.</summary>
    public static void ReadMessage(this CodedInputStream reader, Action<CodedInputStream> body) => reader.ReadMessage(new Body(body));

    /// <summary>Reads a packed list, one element a call.</summary>
    public static void ReadRepeated(this CodedInputStream reader, Action<CodedInputStream> element) => reader.ReadMessage(new Body(body =>
    {
        while (!body.IsAtEnd) element(body);
        body.ReadTag(); // says that nothing is left
    }));

    /// <summary>Reads one entry of a map. An empty one is passed over.</summary>
    public static void ReadMapItor(this CodedInputStream reader, Action<CodedInputStream> entry) => reader.ReadMessage(new Body(body =>
    {
        if (!body.IsAtEnd) entry(body);
        while (body.ReadTag() != 0) body.SkipLastField(); // an entry need not be read to its end
    }));

    /// <summary>Reads elements that each bring their tag; the first one's has been read.</summary>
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

    // The package keeps it to itself.
    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "output")]
    private static extern ref readonly Stream Output(CodedOutputStream writer);

    /// <summary>Lets the package's own reading of nested messages, with its limits, call back.</summary>
    private sealed class Body(Action<CodedInputStream> read) : IMessage
    {
        public Reflection.MessageDescriptor Descriptor => throw new NotSupportedException();
        public void MergeFrom(CodedInputStream input) => read(input);
        public void WriteTo(CodedOutputStream output) => throw new NotSupportedException();
        public int CalculateSize() => throw new NotSupportedException();
    }
}
