namespace Cinderhold;

/// <summary>Creates the messages that the game connection receives. The scripts implement it.</summary>
public interface IGameProtocolFactory
{
    /// <summary>Creates an empty message for a code; null if the code is unknown.</summary>
    IGameProtocol? CreateProtocol(int protocolCode);
}
