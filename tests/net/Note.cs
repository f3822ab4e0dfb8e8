/*
 * Serves the tests as a small protobuf message: Encode writes the text as field 1 and the number
 * as field 2, Decode reads them back, and the nested factory makes notes by code.
 */
using Google.Protobuf;

namespace Cinderhold.Tests.Net;

/// <summary>A message with a text and a number.</summary>
internal sealed class Note(int code = 9) : IGameProtocol
{
    public string Text = "";
    public int Number;

    public int messageCode => code;
    public string signature => "Note" + code;

    public void Encode(CodedOutputStream writer)
    {
        // Default values are left out, so an empty note has a body of zero bytes.
        if (Text != "")
        {
            writer.WriteTag(1, WireFormat.WireType.LengthDelimited);
            writer.WriteString(Text);
        }
        if (Number != 0)
        {
            writer.WriteTag(2, WireFormat.WireType.Varint);
            writer.WriteInt32(Number);
        }
    }

    public void Decode(CodedInputStream reader)
    {
        // ReadTag gives 0 at the end of the input. Tag 10 is field 1 with a length (1 << 3 | 2);
        // any other tag is read as the number's.
        for (uint tag; (tag = reader.ReadTag()) != 0;)
            if (tag == 10) Text = reader.ReadString();
            else Number = reader.ReadInt32();
    }

    /// <summary>Knows the codes below 100.</summary>
    public sealed class Factory : IGameProtocolFactory
    {
        public IGameProtocol? CreateProtocol(int protocolCode) => protocolCode < 100 ? new Note(protocolCode) : null;
    }
}
