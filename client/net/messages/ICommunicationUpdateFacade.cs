using Communication;

namespace Cinderhold;

/// <summary>Schedules delayed calls and receives messages of the game server. The scripts implement it.</summary>
public interface ICommunicationUpdateFacade : IUpdateFacade, ICommunicationMessageHandler;
