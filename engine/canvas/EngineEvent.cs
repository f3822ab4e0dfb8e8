using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>An event whose listeners are methods wired in templates, or delegates added by code.</summary>
[Authored]
public sealed class EngineEvent
{
    /// <summary>The methods wired in the template. Removing listeners does not remove these.</summary>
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

/// <summary>An <see cref="EngineEvent"/> with an argument.</summary>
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
