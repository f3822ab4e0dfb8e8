using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Engine;

/// <summary>Messages by name, sent at once, at the next update, or after a time.</summary>
public static class MessageDispatcher
{
    /// <summary>As a delay: at the next update.</summary>
    public const float NextUpdate = -1;

    private static readonly Dictionary<string, Action<Message>?> _handlers = [];
    private static readonly List<(string Type, Action<Message> Handler, bool Joins)> _changes = [];
    private static readonly List<(Message Message, double Due)> _waiting = [];

    /// <summary>Told of each message once: when it is sent at once, or when a delayed one falls due.</summary>
    public static event Action<Message>? Sent;

    /// <param name="immediate">Whether it hears from now on, or from the next update.</param>
    public static void AddListener(string type, Action<Message> handler, bool immediate = false) => Change(type, handler, true, immediate);
    public static void RemoveListener(string type, Action<Message> handler, bool immediate = false) => Change(type, handler, false, immediate);

    /// <param name="delay">0 for at once, below 0 for the next update, else seconds of game time.</param>
    public static void Send(string type, object? data = null, float delay = 0)
    {
        var message = new Message(type, data);
        if (delay == 0) Deliver(message);
        else _waiting.Add((message, delay < 0 ? 0 : Time.Now + delay));
    }

    /// <summary>Once a frame: first who hears, then what is due.</summary>
    internal static void Run()
    {
        foreach (var (type, handler, joins) in _changes.ToArray()) Apply(type, handler, joins);
        _changes.Clear();
        if (_waiting.Count == 0) return;
        var due = _waiting.Where(w => w.Due <= Time.Now + 1e-6).ToArray();
        _waiting.RemoveAll(w => w.Due <= Time.Now + 1e-6);
        foreach (var (message, _) in due) Deliver(message);
    }

    /// <summary>Forgets all listeners and all messages that wait.</summary>
    public static void Clear()
    {
        _handlers.Clear();
        _changes.Clear();
        _waiting.Clear();
    }

    private static void Change(string type, Action<Message> handler, bool joins, bool immediate)
    {
        // The last word counts: an older one that still waits must not undo it.
        for (int i = _changes.Count - 1; immediate && i >= 0; i--)
            if (_changes[i].Type == type && _changes[i].Handler == handler) _changes.RemoveAt(i);
        if (immediate) Apply(type, handler, joins);
        else _changes.Add((type, handler, joins));
    }

    private static void Apply(string type, Action<Message> handler, bool joins)
    {
        _handlers.TryGetValue(type, out var handlers);
        handlers -= handler; // the same listener hears a message once
        _handlers[type] = joins ? handlers + handler : handlers;
    }

    private static void Deliver(Message message)
    {
        Guarded.Call(_handlers.GetValueOrDefault(message.Type), message, about: message.Type);
        Guarded.Call(Sent, message, about: message.Type);
    }
}
