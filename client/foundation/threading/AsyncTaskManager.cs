using System.Collections.Generic;
using System.Threading;

namespace Cinderhold;

/// <summary>Calls the callbacks of all <see cref="AsyncTask"/>s on the main thread, once a frame.</summary>
public static class AsyncTaskManager
{
    private static readonly Lock Locker = new();
    private static readonly List<AsyncTaskInterfaceDelegate> ActiveTasks = [];
    private static readonly List<AsyncTaskInterfaceDelegate> RecycledTasks = [];

    public static void Setup() => AsyncTaskDelegator.CheckInstance();

    public static void AddTaskDelegate(AsyncTaskInterfaceDelegate? record)
    {
        if (record == null) return;
        record.IsDropped = false;
        lock (ActiveTasks) ActiveTasks.Add(record);
    }

    public static void OnUpdate()
    {
        AsyncTaskInterfaceDelegate[] tasks;
        lock (ActiveTasks)
        {
            if (ActiveTasks.Count == 0) return;
            tasks = ActiveTasks.ToArray();
        }

        try
        {
            foreach (var task in tasks) Handle(task);
        }
        finally
        {
            lock (ActiveTasks)
                lock (RecycledTasks)
                {
                    foreach (var task in RecycledTasks) ActiveTasks.Remove(task);
                    RecycledTasks.Clear();
                }
        }
    }

    public static void OnQuit()
    {
        lock (Locker) OnUpdate();
    }

    /// <summary>Drops all tasks. Their work may go on, but its result is ignored.</summary>
    public static void ResetStatic()
    {
        lock (ActiveTasks)
        {
            foreach (var task in ActiveTasks) task.IsDropped = true;
            ActiveTasks.Clear();
        }

        lock (RecycledTasks) RecycledTasks.Clear();
    }

    // The state ends even if its callback throws, so that the callback is not called again.
    private static void Handle(AsyncTaskInterfaceDelegate task)
    {
        switch (task.State)
        {
            case AsyncTaskStates.Initial:
                try
                {
                    task.onPreExecute?.Invoke();
                }
                finally
                {
                    task.End(AsyncTaskStates.Initial);
                }

                break;

            case AsyncTaskStates.Progress:
                task.End(AsyncTaskStates.Progress); // ended first, since a report during the callback is a new one
                task.onProgressUpdate?.Invoke();
                break;

            case AsyncTaskStates.Complete:
                try
                {
                    task.onPostExecute?.Invoke();
                }
                finally
                {
                    task.End(AsyncTaskStates.Complete);
                    Recycle(task);
                }

                break;

            case AsyncTaskStates.RunInUIThread:
                try
                {
                    task.runInUIThread?.Invoke();
                }
                finally
                {
                    Recycle(task);
                }

                break;
        }
    }

    private static void Recycle(AsyncTaskInterfaceDelegate task)
    {
        lock (RecycledTasks) RecycledTasks.Add(task);
    }
}
