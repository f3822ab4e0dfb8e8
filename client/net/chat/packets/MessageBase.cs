using Cinderhold;
using Google.Protobuf;

namespace Chat;

/// <summary>What the chat sends and receives. The command that it travels under is the chat's to tell.</summary>
public abstract class MessageBase : IGameProtocol
{
    public abstract void Encode(CodedOutputStream writer);
    public abstract void Decode(CodedInputStream reader);
    public virtual string signature => null!;
    public virtual int messageCode => 0;
}
