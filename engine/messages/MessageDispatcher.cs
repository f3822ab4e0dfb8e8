using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Engine;

/// <summary>Sends messages by name: at once, at the next update, or after a delay.</summary>
public static class MessageDispatcher
{
    /// <summary>The delay of a message that is sent at the next update.</summary>
    public const float NextUpdate = -1;

    private static readonly Dictionary<string, Action<Message>?> _handlers = [];
    private static readonly List<(string Type, Action<Message> Handler, bool Joins)> _changes = [];
    private static readonly List<(Message Message, double Due)> _waiting = [];

    /// <summary>Raised once for each message, when it is delivered.</summary>
    public static event Action<Message>? Sent;

    /// <param name="immediate">Whether the listener is added now or at the next update.</param>
    public static void AddListener(string type, Action<Message> handler, bool immediate = false) => Change(type, handler, true, immediate);
    public static void RemoveListener(string type, Action<Message> handler, bool immediate = false) => Change(type, handler, false, immediate);

    /// <param name="delay">The delay in seconds of game time; 0 for at once, below 0 for the next update.</param>
    public static void Send(string type, object? data = null, float delay = 0)
    {
        var message = new Message(type, data);
        if (delay == 0) Deliver(message);
        else _waiting.Add((message, delay < 0 ? 0 : Time.Now + delay));
    }

    /// <summary>Called once a frame. Adds and removes listeners first, then delivers the messages that are due.</summary>
    internal static void Run()
    {
        foreach (var (type, handler, joins) in _changes.ToArray()) Apply(type, handler, joins);
        _changes.Clear();
        if (_waiting.Count == 0) return;
        var due = _waiting.Where(w => w.Due <= Time.Now + 1e-6).ToArray();
        _waiting.RemoveAll(w => w.Due <= Time.Now + 1e-6);
        foreach (var (message, _) in due) Deliver(message);
    }

    /// <summary>Removes all listeners and all waiting messages.</summary>
    public static void Clear()
    {
        _handlers.Clear();
        _changes.Clear();
        _waiting.Clear();
    }

    private static void Change(string type, Action<Message> handler, bool joins, bool immediate)
    {
        // A later change overrides an earlier one for the same listener that still waits.
        for (int i = _changes.Count - 1; immediate && i >= 0; i--)
            if (_changes[i].Type == type && _changes[i].Handler == handler) _changes.RemoveAt(i);
        if (immediate) Apply(type, handler, joins);
        else _changes.Add((type, handler, joins));
    }

    private static void Apply(string type, Action<Message> handler, bool joins)
    {
        _handlers.TryGetValue(type, out var handlers);
        handlers -= handler; // a listener is registered only once
        _handlers[type] = joins ? handlers + handler : handlers;
    }

    private static void Deliver(Message message)
    {
        Guarded.Call(_handlers.GetValueOrDefault(message.Type), message, about: message.Type);
        Guarded.Call(Sent, message, about: message.Type);
    }
}
