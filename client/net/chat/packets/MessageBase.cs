using Cinderhold;
using Google.Protobuf;

namespace Chat;

/// <summary>
/// Base class of the messages that the chat sends and receives. A message does not know its command; the chat passes it along.
/// </summary>
public abstract class MessageBase : IGameProtocol
{
    public abstract void Encode(CodedOutputStream writer);
    public abstract void Decode(CodedInputStream reader);
    public virtual string signature => null!;
    public virtual int messageCode => 0;
}
