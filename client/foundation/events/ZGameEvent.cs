namespace Cinderhold;

/// <summary>Base of everything that travels on the event bus. An event's exact class is its channel.</summary>
public class ZGameEvent;

/// <summary>Base of the ordinary events; each names itself: <c>class GameWon : ZGameEventBase&lt;GameWon&gt;</c>.</summary>
public abstract class ZGameEventBase<T> : ZGameEvent where T : ZGameEventBase<T>, new()
{
    /// <summary>The idle object of this class, or a new one. Its fields still hold what the last use left in them.</summary>
    public static T Create() => ZEventObjectPool.Instance.GetNew<T>();
}

/// <summary>Tells the providers of a value that somebody wants to know it.</summary>
public abstract class ZGameListenEvent : ZGameEvent
{
    /// <summary>Who wants it; empty when the value has changed and every listener should hear.</summary>
    public ZEventListener? listener;
}

/// <summary>The channel on which the providers of <typeparamref name="T"/> are registered.</summary>
public sealed class ZGameListenEvent<T> : ZGameListenEvent where T : ZGameEvent
{
    public static ZGameListenEvent<T> Create(ZEventListener? listener)
    {
        var wanted = ZEventObjectPool.Instance.GetNew<ZGameListenEvent<T>>();
        wanted.listener = listener;
        return wanted;
    }
}
