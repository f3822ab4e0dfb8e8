using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>The listeners of one event class. The newest listener is called first.</summary>
public abstract class ZEventDispatcher(Type eventType)
{
    public readonly Type eventType = eventType;

    /// <summary>The number of dispatches of this class that are running inside one another.</summary>
    protected int dispactchingLevel;

    protected readonly List<ZEventListener> listeners = [];

    private bool _hasDeleted;

    protected abstract void HandleListener(ZGameEvent gameEvent, ZEventListener listener);

    public void AddListener(ZEventListener listener) => listeners.Add(listener);

    // A battle sends events in every frame, so the list is not copied. While a dispatch runs, new listeners are added at the end,
    // and removed ones are only marked. They are deleted after the outermost dispatch.
    public void dispatch(ZGameEvent gameEvent)
    {
        dispactchingLevel++;
        for (var i = listeners.Count - 1; i >= 0; i--)
        {
            var listener = listeners[i];
            if (listener.IsDeleted()) _hasDeleted = true;
            else HandleListener(gameEvent, listener);
        }

        if (--dispactchingLevel == 0 && _hasDeleted) Sweep();
    }

    public void RemoveListener(ZEventListener listener)
    {
        if (dispactchingLevel < 1)
        {
            listeners.Remove(listener);
            return;
        }

        listener.MarkDeleted();
        _hasDeleted = true;
    }

    internal void RemoveListeners(Predicate<ZEventListener> match) => listeners.FindAll(match).ForEach(RemoveListener);

    public void Clear()
    {
        for (var i = listeners.Count - 1; i >= 0; i--) listeners[i].MarkDeleted();
        listeners.Clear();
    }

    private void Sweep()
    {
        _hasDeleted = false;
        listeners.RemoveAll(listener => listener.IsDeleted());
    }
}

/// <summary>Calls the handlers of an ordinary event class.</summary>
public sealed class ZNormalEventDispatcher(Type eventType) : ZEventDispatcher(eventType)
{
    protected override void HandleListener(ZGameEvent gameEvent, ZEventListener listener) =>
        listener.CallDelegate(gameEvent);
}

/// <summary>Requests a value from its providers and delivers their answers.</summary>
public sealed class ZObserveEventDispatcher(Type eventType) : ZEventDispatcher(eventType)
{
    protected override void HandleListener(ZGameEvent gameEvent, ZEventListener provider)
    {
        var value = provider.GetEvent();
        if (value == null) return;

        if (gameEvent is ZGameListenEvent { listener: { } newcomer }) newcomer.CallDelegate(value);
        else ZEventManager.Send(value);
    }
}
