namespace Cinderhold;

/// <summary>Base of all events on the event bus. Listeners subscribe to an event's exact class.</summary>
public class ZGameEvent;

/// <summary>Base of ordinary events. A derived class names itself: <c>class GameWon : ZGameEventBase&lt;GameWon&gt;</c>.</summary>
public abstract class ZGameEventBase<T> : ZGameEvent where T : ZGameEventBase<T>, new()
{
    /// <summary>Returns the unused object of this class or a new one. Its fields still have the values of the last event.</summary>
    public static T Create() => ZEventObjectPool.Instance.GetNew<T>();
}

/// <summary>Requests a value from its providers.</summary>
public abstract class ZGameListenEvent : ZGameEvent
{
    /// <summary>The listener that requests the value; null after a change, when all listeners are told.</summary>
    public ZEventListener? listener;
}

/// <summary>The event class under which the providers of <typeparamref name="T"/> are registered.</summary>
public sealed class ZGameListenEvent<T> : ZGameListenEvent where T : ZGameEvent
{
    public static ZGameListenEvent<T> Create(ZEventListener? listener)
    {
        var wanted = ZEventObjectPool.Instance.GetNew<ZGameListenEvent<T>>();
        wanted.listener = listener;
        return wanted;
    }
}
