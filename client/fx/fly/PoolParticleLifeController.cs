using System;
using Cinderhold.Engine;
using Drowsel.Util;

namespace Cinderhold;

/// <summary>Returns a pooled effect to its pool after some time.</summary>
public class PoolParticleLifeController : Component
{
    public ParticleSystem? particle;
    private Action? _callback;

    /// <summary>Returns the effect after a delay. A new call replaces the previous one.</summary>
    public void StartToRecycle(float delay, Action? callback)
    {
        _callback = callback;
        CancelCalls(nameof(DelayRecycleComplete));
        CallLater(nameof(DelayRecycleComplete), delay);
    }

    public void DelayRecycleComplete()
    {
        var callback = _callback;
        Recycle();
        callback?.Invoke();
    }

    /// <summary>Returns the effect at once. The callback of a pending return is not called.</summary>
    public void Recycle()
    {
        _callback = null;
        CancelCalls(nameof(DelayRecycleComplete));
        SceneObjectPool2.instance.Recycle(SceneObject, true);
    }

    private void OnObjectDestroyed()
    {
        _callback = null;
        CancelCalls();
    }
}
