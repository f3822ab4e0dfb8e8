using System.Collections.Generic;

namespace Communication;

/// <summary>One handler for each signature: the first that asks.</summary>
public class BaseCommunicationMessageHandlerRegistry : ICommunicationMessageHandlerRegistry
{
    private readonly Dictionary<string, ICommunicationMessageHandler> _handlers = [];

    public void RegistMessageHandler(string signatrue, ICommunicationMessageHandler handler) => _handlers.TryAdd(signatrue, handler);
    public void UnRegistMessageHandler(string signature) => _handlers.Remove(signature);
    public ICommunicationMessageHandler? GetMessageHandler(string signature) => _handlers.GetValueOrDefault(signature);
    public void Reset() => _handlers.Clear();
}
