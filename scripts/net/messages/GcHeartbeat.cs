using Cinderhold;
using Google.Protobuf;

/// <summary>So is the server. It overtakes what else waits to be handled.</summary>
public sealed class GcHeartbeat : IGameProtocol
{
    public const int Code = 5;

    public int messageCode => Code;
    public string signature => "GcHeartbeat";

    public void Encode(CodedOutputStream writer)
    {
    }

    public void Decode(CodedInputStream reader)
    {
    }
}
