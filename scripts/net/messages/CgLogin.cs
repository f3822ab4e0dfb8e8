using Cinderhold;
using Google.Protobuf;

/// <summary>The first thing that is said on a line: who it is, and how far he has heard the server.</summary>
public sealed class CgLogin : IGameProtocol
{
    public const int Code = 1;

    public long UserId;
    public string Token = "";

    /// <summary>The same as long as this game runs, whatever happens to the line.</summary>
    public string Session = "";
    public int ServerSequence;

    public int messageCode => Code;
    public string signature => "CgLogin";

    public void Encode(CodedOutputStream writer)
    {
        writer.WriteTag(1, WireFormat.WireType.Varint);
        writer.WriteInt64(UserId);
        writer.WriteTag(2, WireFormat.WireType.LengthDelimited);
        writer.WriteString(Token);
        writer.WriteTag(3, WireFormat.WireType.LengthDelimited);
        writer.WriteString(Session);
        writer.WriteTag(4, WireFormat.WireType.Varint);
        writer.WriteInt32(ServerSequence);
    }

    public void Decode(CodedInputStream reader)
    {
        while (true)
        {
            switch (reader.ReadTag())
            {
                case 0: return;
                case 1 << 3: UserId = reader.ReadInt64(); break;
                case 2 << 3 | 2: Token = reader.ReadString(); break;
                case 3 << 3 | 2: Session = reader.ReadString(); break;
                case 4 << 3: ServerSequence = reader.ReadInt32(); break;
                default: reader.SkipLastField(); break;
            }
        }
    }
}
