/*
 * Connects message signatures with actions in two places: NetFacade learns that this proxy handles
 * a signature, and _messageMapping holds the action that HandleMessage then looks up. Registering
 * and unregistering change both together, so they must stay in step. OnRemove ends all
 * registrations that are left.
 */
using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Cinderhold.Interpreter;
using Communication;
using Ketch.Patterns;

namespace Cinderhold;

/// <summary>A proxy that handles messages of the game server.</summary>
public class BaseProxy : Proxy, ICommunicationMessageHandler
{
    private readonly Dictionary<string, Action<IGameProtocol>> _messageMapping = [];

    public BaseProxy()
    {
    }

    public BaseProxy(string? proxyName) : base(proxyName)
    {
    }

    /// <summary>Calls <paramref name="action"/> for every message of this signature.</summary>
    public void RegisterMessageHandler(string key, Action<IGameProtocol> action)
    {
        NetFacade.instance.RegisterMessageHandler(key, this);
        // A second registration of the same key replaces the action.
        _messageMapping[key] = action;
    }

    public void UnRegisterMessageHandler(string key)
    {
        NetFacade.instance.UnregisterMessageHandler(key);
        _messageMapping.Remove(key);
    }

    public override void OnRemove()
    {
        // Runs while the handlers are still registered, so an override can still use or unregister
        // them.
        DoOnRemove();
        foreach (var signature in _messageMapping.Keys) NetFacade.instance.UnregisterMessageHandler(signature);
        _messageMapping.Clear();
    }

    public virtual void HandleMessage(object message, long responseTime)
    {
        var protocol = (IGameProtocol)message;
        // A message without an action is ignored.
        if (!_messageMapping.TryGetValue(protocol.signature, out var action)) return;
        try
        {
            action(protocol);
        }
        catch (Exception failure)
        {
            // Names the script's type if a script defines this proxy, otherwise the .NET type. The
            // exception ends here, so a failing action does not reach the caller of HandleMessage.
            string? name = (this as ScriptAdaptorInstance)?.ScriptObject?.Type.FullName ?? GetType().FullName;
            Log.Error($"type:{name} {failure.Message} {failure.StackTrace}");
        }
    }

    protected virtual void DoOnRemove()
    {
    }
}
