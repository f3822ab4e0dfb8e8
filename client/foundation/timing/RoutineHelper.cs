/*
 * Runs callbacks after a delay in seconds or frames, or at the end of the current frame, and gives
 * each call a key. Each start method stores the callback under a new key, then starts a routine
 * that waits and looks the callback up by that key. The two dictionaries share these keys, and a
 * call that has finished or been stopped leaves both.
 */
using System.Collections;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Delayed calls that can be cancelled by a key.</summary>
public class RoutineHelper : Component
{
    /// <summary>
    /// Null until OnCreated has run, and again after ResetStatic.
    /// </summary>
    private static RoutineHelper? ms_Instance;

    private int routineIndex;
    private readonly Dictionary<int, OnCallBack> routineCallBackDic = [];
    private readonly Dictionary<int, Routine> routineDic = [];

    public static RoutineHelper? Instance => ms_Instance;

    public static void ResetStatic() => ms_Instance = null;

    public int StartWaitForSecond(OnCallBack callBack, float second)
    {
        var key = NewKey(callBack);
        return Begin(key, WaitForSecond(second, key));
    }

    public int StartWaitForNextFrame(OnCallBack callBack)
    {
        var key = NewKey(callBack);
        return Begin(key, WaitForNextFrame(key));
    }

    /// <summary>With a count of 0, the callback is called before this method returns.</summary>
    public int StartWaitForFrame(OnCallBack callBack, int count)
    {
        var key = NewKey(callBack);
        return Begin(key, WaitForFrame(key, count));
    }

    public int WaitForFrameEnd(OnCallBack callBack)
    {
        var key = NewKey(callBack);
        return Begin(key, WaitForFrameEnds(key));
    }

    public void StopRoutine(int key)
    {
        if (!routineDic.Remove(key, out var routine)) return;
        StopRoutine(routine);
        routineCallBackDic.Remove(key);
    }

    public void Clear()
    {
        // Without its entry in this dictionary, a routine that still reached CallBack would do
        // nothing.
        routineCallBackDic.Clear();
        routineDic.Clear();
        StopAllRoutines();
    }

    public void OnStopAllRoutines() => StopAllRoutines();

    protected void OnCreated() => ms_Instance = this;

    private int NewKey(OnCallBack callBack)
    {
        // The index is raised first, so the first key is 1.
        routineCallBackDic.Add(++routineIndex, callBack);
        return routineIndex;
    }

    private int Begin(int key, IEnumerator steps)
    {
        var routine = StartRoutine(steps);
        // A routine that ends at once, as with a count of 0, has already passed CallBack. Adding
        // it now would leave an entry that nothing removes.
        if (!routine.IsDone) routineDic.Add(key, routine);
        return key;
    }

    private IEnumerator WaitForSecond(float second, int key)
    {
        yield return new WaitSeconds(second);
        CallBack(key);
    }

    private IEnumerator WaitForNextFrame(int key)
    {
        yield return null;
        CallBack(key);
    }

    private IEnumerator WaitForFrame(int key, int count)
    {
        for (; count > 0; count--) yield return null;
        CallBack(key);
    }

    private IEnumerator WaitForFrameEnds(int key)
    {
        yield return new WaitEndOfFrame();
        CallBack(key);
    }

    private void CallBack(int key)
    {
        if (!routineCallBackDic.TryGetValue(key, out var callBack)) return;
        // The key is still registered while the callback runs.
        callBack();
        routineCallBackDic.Remove(key);
        routineDic.Remove(key);
    }
}
