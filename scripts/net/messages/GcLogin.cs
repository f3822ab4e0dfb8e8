using Cinderhold;
using Google.Protobuf;

/// <summary>The server's answer to a login: whether it goes on where it broke off, and how far it has heard the client.</summary>
public sealed class GcLogin : IGameProtocol
{
    public const int Code = 2;

    public bool IsAccepted;

    /// <summary>False when the server has forgotten what it said last.</summary>
    public bool IsComplete;

    /// <summary>The last request that arrived; -1 when none did.</summary>
    public int OrderId = -1;

    public int messageCode => Code;
    public string signature => "GcLogin";

    public void Encode(CodedOutputStream writer)
    {
        writer.WriteTag(1, WireFormat.WireType.Varint);
        writer.WriteBool(IsAccepted);
        writer.WriteTag(2, WireFormat.WireType.Varint);
        writer.WriteBool(IsComplete);
        writer.WriteTag(3, WireFormat.WireType.Varint);
        writer.WriteInt32(OrderId);
    }

    public void Decode(CodedInputStream reader)
    {
        while (true)
        {
            switch (reader.ReadTag())
            {
                case 0: return;
                case 1 << 3: IsAccepted = reader.ReadBool(); break;
                case 2 << 3: IsComplete = reader.ReadBool(); break;
                case 3 << 3: OrderId = reader.ReadInt32(); break;
                default: reader.SkipLastField(); break;
            }
        }
    }
}
