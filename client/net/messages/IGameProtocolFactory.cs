namespace Cinderhold;

/// <summary>Makes the messages that the game connection reads. The scripts provide it.</summary>
public interface IGameProtocolFactory
{
    /// <summary>An empty message for this code; null if there is none.</summary>
    IGameProtocol? CreateProtocol(int protocolCode);
}
