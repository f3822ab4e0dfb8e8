using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Keeps the subscriptions of a scene object and ends them with it.</summary>
public class ZGameEventComponent : Component
{
    private readonly List<ZEventListener> _listeners = [];

    /// <summary>The one that the object has, or a new one.</summary>
    public static ZGameEventComponent Create(SceneObject sceneObject) =>
        sceneObject.GetComponent<ZGameEventComponent>() ?? sceneObject.AddComponent<ZGameEventComponent>();

    public ZEventListener? Listen<T>(ZEventListenerForEvent<T>.ZEventDelegate? callback) where T : ZGameEvent =>
        Keep(ZEventManager.Listen(callback));

    /// <summary>Answers with a value whenever somebody begins to listen to T.</summary>
    public ZEventListener? DefineProperty<T>(ZEventListenerObserve<T>.ZEventDelegate? callback) where T : ZGameEvent =>
        Keep(ZEventManager.ObserveListen(callback));

    /// <summary>Tells all who listen to T the value that it has now.</summary>
    public void NotifyProperty<T>() where T : ZGameEvent => ZEventManager.Send(ZGameListenEvent<T>.Create(null));

    public void RemoveListener(ZEventListener? listener)
    {
        if (listener == null) return;
        ZEventManager.RemoveListener(listener);
        _listeners.Remove(listener);
    }

    public void Send(ZGameEvent? gameEvent) => ZEventManager.Send(gameEvent);

    protected void OnObjectDestroyed()
    {
        foreach (var listener in _listeners) ZEventManager.RemoveListener(listener);
        _listeners.Clear();
    }

    private ZEventListener? Keep(ZEventListener? listener)
    {
        if (listener != null) _listeners.Add(listener);
        return listener;
    }
}
