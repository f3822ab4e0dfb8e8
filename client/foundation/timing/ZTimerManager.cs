using System;
using System.Collections;
using Cinderhold.Engine;

namespace KilnSDK;

/// <summary>Runs tasks after a delay; those that wait when a battle ends never run.</summary>
public class ZTimerManager : ZSingleton.Singleton<ZTimerManager>
{
    public Routine Schedule(float delay, Action? task) => Instance.StartRoutine(DoTask(task, delay));

    public IEnumerator DoTask(Action? task, float delay)
    {
        yield return new WaitSeconds(delay);
        task?.Invoke();
    }
}
