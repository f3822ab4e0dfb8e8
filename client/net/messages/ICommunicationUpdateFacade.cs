using Communication;

namespace Cinderhold;

/// <summary>The scripts' later calls, which also take messages of the game server.</summary>
public interface ICommunicationUpdateFacade : IUpdateFacade, ICommunicationMessageHandler;
