using System.Collections.Generic;

namespace Communication;

/// <summary>Registers one handler for each signature; further ones for the same signature are ignored.</summary>
public class BaseCommunicationMessageHandlerRegistry : ICommunicationMessageHandlerRegistry
{
    private readonly Dictionary<string, ICommunicationMessageHandler> _handlers = [];

    public void RegistMessageHandler(string signatrue, ICommunicationMessageHandler handler) => _handlers.TryAdd(signatrue, handler);
    public void UnRegistMessageHandler(string signature) => _handlers.Remove(signature);
    public ICommunicationMessageHandler? GetMessageHandler(string signature) => _handlers.GetValueOrDefault(signature);
    public void Reset() => _handlers.Clear();
}
