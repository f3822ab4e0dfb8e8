using Cinderhold;
using Google.Protobuf;

/// <summary>The client is there.</summary>
public sealed class CgHeartbeat : IGameProtocol
{
    public const int Code = 4;

    public int messageCode => Code;
    public string signature => "CgHeartbeat";

    public void Encode(CodedOutputStream writer)
    {
    }

    public void Decode(CodedInputStream reader)
    {
    }
}
