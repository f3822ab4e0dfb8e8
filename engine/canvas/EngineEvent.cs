using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>An event that templates can wire to methods, and code can listen to.</summary>
[Authored]
public sealed class EngineEvent
{
    /// <summary>What the template wired. It stays when listeners are removed.</summary>
    public List<EventDelegate> calls = [];

    private Action? _listeners;

    public void AddListener(Action listener) => _listeners += listener;
    public void RemoveListener(Action listener) => _listeners -= listener;
    public void RemoveAllListeners() => _listeners = null;

    public void Invoke()
    {
        EventDelegate.Execute(calls);
        _listeners?.Invoke();
    }
}

/// <summary>The same, with something to tell.</summary>
[Authored]
public sealed class EngineEvent<T>
{
    public List<EventDelegate> calls = [];

    private Action<T>? _listeners;

    public void AddListener(Action<T> listener) => _listeners += listener;
    public void RemoveListener(Action<T> listener) => _listeners -= listener;
    public void RemoveAllListeners() => _listeners = null;

    public void Invoke(T value)
    {
        EventDelegate.Execute(calls);
        _listeners?.Invoke(value);
    }
}
