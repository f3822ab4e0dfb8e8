using System;
using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// The typed event bus. An event is delivered within the call that sends it, to all listeners of its exact class. Listeners must
/// copy what they need, since the next event of the class reuses the object.
/// </summary>
public static class ZEventManager
{
    private static readonly Dictionary<Type, ZEventDispatcher> Dispatchers = [];

    /// <summary>Calls <paramref name="callback"/> for every event of class T, and at once with each provided value.</summary>
    public static ZEventListener? Listen<T>(ZEventListenerForEvent<T>.ZEventDelegate? callback) where T : ZGameEvent
    {
        if (callback == null) return null;

        var listener = new ZEventListenerForEvent<T>(callback);
        if (!Dispatchers.TryGetValue(typeof(T), out var dispatcher))
            Dispatchers.Add(typeof(T), dispatcher = new ZNormalEventDispatcher(typeof(T)));
        dispatcher.AddListener(listener);
        Send(ZGameListenEvent<T>.Create(listener));
        return listener;
    }

    /// <summary>Registers a provider of the value that T carries. Present listeners receive the value at once.</summary>
    public static ZEventListener? ObserveListen<T>(ZEventListenerObserve<T>.ZEventDelegate? callback)
        where T : ZGameEvent
    {
        if (callback == null) return null;

        var provider = new ZEventListenerObserve<T>(callback);
        if (!Dispatchers.TryGetValue(provider.eventType, out var dispatcher))
            Dispatchers.Add(provider.eventType, dispatcher = new ZObserveEventDispatcher(provider.eventType));
        dispatcher.AddListener(provider);
        Send(provider.GetEvent());
        return provider;
    }

    public static void Send(ZGameEvent? gameEvent)
    {
        if (gameEvent == null) return;
        if (Dispatchers.TryGetValue(gameEvent.GetType(), out var dispatcher)) dispatcher.dispatch(gameEvent);
        ZEventObjectPool.Instance.Free(gameEvent);
    }

    public static void RemoveListener(ZEventListener? listener)
    {
        if (listener != null && Dispatchers.TryGetValue(listener.eventType, out var dispatcher))
            dispatcher.RemoveListener(listener);
    }

    public static void RemoveAllListeners() => Dispatchers.Clear();

    /// <summary>Removes the listeners of scripts before a soft restart. The client's own listeners stay.</summary>
    internal static void RemoveScriptListeners()
    {
        foreach (var dispatcher in Dispatchers.Values)
            dispatcher.RemoveListeners(listener => ScriptDomain.IsScriptFunction(listener.Callback));
    }
}
