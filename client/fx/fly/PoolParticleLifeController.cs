using System;
using Cinderhold.Engine;
using Drowsel.Util;

namespace Cinderhold;

/// <summary>Gives a pooled effect back when its time is over.</summary>
public class PoolParticleLifeController : Component
{
    public ParticleSystem? particle;
    private Action? _callback;

    /// <summary>One return at a time: a new one takes the place of the last.</summary>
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

    /// <summary>At once, and without a word to who waited for it.</summary>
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
