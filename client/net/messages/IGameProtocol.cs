using Google.Protobuf;

namespace Cinderhold;

/// <summary>A message of the game connection.</summary>
public interface IGameProtocol
{
    void Encode(CodedOutputStream writer);
    void Decode(CodedInputStream reader);
    int messageCode { get; }

    /// <summary>The name for which the message's handler is registered.</summary>
    string signature { get; }
}
