using System;
using System.Collections;
using Cinderhold.Engine;

namespace KilnSDK;

/// <summary>Runs tasks after a delay. Tasks that are still waiting at the end of a battle are discarded.</summary>
public class ZTimerManager : ZSingleton.Singleton<ZTimerManager>
{
    public Routine Schedule(float delay, Action? task) => Instance.StartRoutine(DoTask(task, delay));

    public IEnumerator DoTask(Action? task, float delay)
    {
        yield return new WaitSeconds(delay);
        task?.Invoke();
    }
}
