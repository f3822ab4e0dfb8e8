using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A component that receives messages of the dispatcher while it is active.</summary>
public abstract class ListeningComponent : Component
{
    private (string Name, Action<Message> Handler)[]? _listening;

    protected abstract (string Name, Action<Message> Handler)[] Listeners { get; }

    protected virtual void OnActivated()
    {
        foreach (var (name, handler) in _listening ??= Listeners) MessageDispatcher.AddListener(name, handler, immediate: true);
    }

    protected virtual void OnDeactivated()
    {
        foreach (var (name, handler) in _listening ?? []) MessageDispatcher.RemoveListener(name, handler, immediate: true);
    }
}
