using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Holds the listeners of one event class and hands them its events, the newest listener first.</summary>
public abstract class ZEventDispatcher(Type eventType)
{
    public readonly Type eventType = eventType;

    /// <summary>How many dispatches of this class are running inside one another.</summary>
    protected int dispactchingLevel;

    protected readonly List<ZEventListener> listeners = [];

    private bool _hasDeleted;

    protected abstract void HandleListener(ZGameEvent gameEvent, ZEventListener listener);

    public void AddListener(ZEventListener listener) => listeners.Add(listener);

    // A battle sends events in every frame. Walking by position needs no copy of the list: while a dispatch runs the
    // list only grows at its end, and removed listeners are marked, to be swept when the outermost dispatch is over.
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

/// <summary>Asks the providers of a value for it and delivers what they answer.</summary>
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
