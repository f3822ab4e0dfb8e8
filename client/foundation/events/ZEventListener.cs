using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A subscription on the event bus, which can be ended through this object.</summary>
public abstract class ZEventListener
{
    private bool _isDeleted;

    public abstract Type eventType { get; }

    /// <summary>The method that is called.</summary>
    internal virtual Delegate? Callback => null;

    public virtual void MarkDeleted() => _isDeleted = true;

    public virtual bool IsDeleted() => _isDeleted;

    public virtual void CallDelegate(ZGameEvent e)
    {
    }

    public virtual ZGameEvent? GetEvent() => null;

    protected void LogFailure(Exception failure)
    {
        Log.Error($"Exception in listener: {eventType.Name}");
        Log.Exception(failure);
    }
}

/// <summary>A handler of one event class.</summary>
public sealed class ZEventListenerForEvent<T>(ZEventListenerForEvent<T>.ZEventDelegate del) : ZEventListener
    where T : ZGameEvent
{
    public delegate void ZEventDelegate(T gameEvent);

    private readonly ZEventDelegate _delegate = del;

    public override Type eventType => typeof(T);

    internal override Delegate Callback => _delegate;

    public override void CallDelegate(ZGameEvent e)
    {
        try
        {
            _delegate((T)e);
        }
        catch (Exception failure)
        {
            LogFailure(failure);
        }
    }
}

/// <summary>A provider of a value, which it returns as an event whenever the value is requested.</summary>
public sealed class ZEventListenerObserve<T>(ZEventListenerObserve<T>.ZEventDelegate del) : ZEventListener
    where T : ZGameEvent
{
    public delegate T? ZEventDelegate();

    private readonly ZEventDelegate _delegate = del;

    public override Type eventType => typeof(ZGameListenEvent<T>);

    internal override Delegate Callback => _delegate;

    public override ZGameEvent? GetEvent()
    {
        try
        {
            return _delegate();
        }
        catch (Exception failure)
        {
            LogFailure(failure);
            return null;
        }
    }
}
