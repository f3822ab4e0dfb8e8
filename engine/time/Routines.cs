using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Engine;

/// <summary>All waiting routines, in the order in which they were started.</summary>
internal static class Routines
{
    private static readonly List<Routine> _waiting = [];

    // Routines in their first step. They are added to the list after it, behind the routines that they have started and may wait
    // for.
    private static readonly List<Routine> _starting = [];

    public static Routine Start(Component host, IEnumerator steps, string? method = null)
    {
        var routine = new Routine(host, steps, method);
        if (!host.SceneObject.ActiveInHierarchy)
        {
            Log.Error($"{host}: a routine cannot start while its object is inactive");
            routine.End();
            return routine;
        }
        _starting.Add(routine);
        routine.Advance();
        _starting.Remove(routine);
        if (!routine.IsDone) _waiting.Add(routine);
        return routine;
    }

    public static Routine Start(Component host, string method, object? argument)
    {
        var found = Methods.Named(host.GetType(), method).FirstOrDefault(m => typeof(IEnumerator).IsAssignableFrom(m.ReturnType))
            ?? throw new MissingMethodException($"{host}: no routine is named {method}");
        return Start(host, (IEnumerator)found.Invoke(host, found.GetParameters().Length == 0 ? null : [argument])!, method);
    }

    public static void Stop(Routine? routine) => routine?.End();
    public static void Stop(Component host, IEnumerator steps) => End(r => ReferenceEquals(r.Host, host) && r.First == steps);
    public static void Stop(Component host, string method) => End(r => ReferenceEquals(r.Host, host) && r.Method == method);

    public static void StopAll(Component host)
    {
        // Pools deactivate hundreds of objects in a frame, and most of them have no routines.
        if (host.OpenRoutines == 0) return;
        foreach (var routine in _starting)
            if (ReferenceEquals(routine.Host, host)) routine.End();
        for (int i = 0; i < _waiting.Count; i++)
            if (ReferenceEquals(_waiting[i].Host, host)) _waiting[i].End();
    }

    /// <summary>Continues the routines that wait for this point of the frame and whose condition is met.</summary>
    public static void Resume(RoutinePhase phase)
    {
        int count = _waiting.Count, kept = 0;
        for (int i = 0; i < count; i++)
        {
            var routine = _waiting[i];
            if (!routine.IsDone && !(routine.Host.SceneObject.ActiveInHierarchy && !routine.Host.IsDestroyed)) routine.End();
            // A wait for the next frame never ends in the frame in which it began.
            bool began = phase == RoutinePhase.Frame && routine.WaitsSince == Time.FrameCount;
            if (!routine.IsDone && routine.ResumesIn == phase && !began && IsReady(routine)) routine.Advance();
        }
        for (int i = 0; i < _waiting.Count; i++)
            if (!_waiting[i].IsDone) _waiting[kept++] = _waiting[i];
        _waiting.RemoveRange(kept, _waiting.Count - kept);
    }

    public static void Clear()
    {
        foreach (var routine in _waiting.ToArray()) routine.End();
        _waiting.Clear();
    }

    private static bool IsReady(Routine routine)
    {
        try
        {
            return routine.IsReady;
        }
        catch (Exception exception)
        {
            Log.Exception(exception, routine.Host);
            routine.End();
            return false;
        }
    }

    private static void End(Func<Routine, bool> which)
    {
        foreach (var routine in _waiting.Concat(_starting).Where(which).ToArray()) routine.End();
    }
}
