/*
 * Keeps values by key and tells the watchers of a key, within the same call, when its value is
 * added, changed or removed. Watchers are kept apart from the values, so they can be set before
 * the key exists and outlast its removal.
 */
using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

public enum BlackboardChange { Add, Remove, Change }

/// <summary>Data that the steps of behavior trees share, by key.</summary>
public sealed class BehaviorBlackboard
{
    private readonly Dictionary<string, object?> _values = [];
    private readonly Dictionary<string, Action<BlackboardChange, object?>?> _watchers = [];

    public object? this[string key] { get => _values.GetValueOrDefault(key); set => Set(key, value); }

    public T? Get<T>(string key) => _values.TryGetValue(key, out var value) && value is T fitting ? fitting : default;
    public bool Has(string key) => _values.ContainsKey(key);

    public void Set(string key, object? value)
    {
        bool known = _values.TryGetValue(key, out var before);
        // Setting an equal value tells no one. A new key set to null still counts as an addition.
        if (known && Equals(before, value)) return;
        // Stored first, so that watchers that read the key find the new value.
        _values[key] = value;
        _watchers.GetValueOrDefault(key)?.Invoke(known ? BlackboardChange.Change : BlackboardChange.Add, value);
    }

    public void Remove(string key)
    {
        if (_values.Remove(key, out var value)) _watchers.GetValueOrDefault(key)?.Invoke(BlackboardChange.Remove, value);
    }

    public void Watch(string key, Action<BlackboardChange, object?> watcher) => _watchers[key] = _watchers.GetValueOrDefault(key) + watcher;
    public void Unwatch(string key, Action<BlackboardChange, object?> watcher) => _watchers[key] = _watchers.GetValueOrDefault(key) - watcher;
}
