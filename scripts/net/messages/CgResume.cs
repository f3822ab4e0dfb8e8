using Cinderhold;
using Google.Protobuf;

/// <summary>What follows goes on where the server last heard the client; requests that came before it on this line come again.</summary>
public sealed class CgResume : IGameProtocol
{
    public const int Code = 3;

    public int messageCode => Code;
    public string signature => "CgResume";

    public void Encode(CodedOutputStream writer)
    {
    }

    public void Decode(CodedInputStream reader)
    {
    }
}
