using Cinderhold;
using Google.Protobuf;

/// <summary>One packet of the chat server.</summary>
public sealed class GcChatTransMessage : IGameProtocol
{
    public const int Code = 11;

    public byte[] Packet = [];

    public int messageCode => Code;
    public string signature => "GcChatTransMessage";

    public void Encode(CodedOutputStream writer)
    {
        writer.WriteTag(1, WireFormat.WireType.LengthDelimited);
        writer.WriteBytes(ByteString.CopyFrom(Packet));
    }

    public void Decode(CodedInputStream reader)
    {
        while (true)
        {
            switch (reader.ReadTag())
            {
                case 0: return;
                case 1 << 3 | 2: Packet = reader.ReadBytes().ToByteArray(); break;
                default: reader.SkipLastField(); break;
            }
        }
    }
}
