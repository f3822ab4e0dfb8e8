using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Holds the subscriptions of a scene object and ends them when the object is destroyed.</summary>
public class ZGameEventComponent : Component
{
    private readonly List<ZEventListener> _listeners = [];

    /// <summary>Returns the object's component, which is added if necessary.</summary>
    public static ZGameEventComponent Create(SceneObject sceneObject) =>
        sceneObject.GetComponent<ZGameEventComponent>() ?? sceneObject.AddComponent<ZGameEventComponent>();

    public ZEventListener? Listen<T>(ZEventListenerForEvent<T>.ZEventDelegate? callback) where T : ZGameEvent =>
        Keep(ZEventManager.Listen(callback));

    /// <summary>Provides a value to everybody who begins to listen to T.</summary>
    public ZEventListener? DefineProperty<T>(ZEventListenerObserve<T>.ZEventDelegate? callback) where T : ZGameEvent =>
        Keep(ZEventManager.ObserveListen(callback));

    /// <summary>Sends the present value to all listeners of T.</summary>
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
