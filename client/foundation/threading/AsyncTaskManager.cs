using System.Collections.Generic;
using System.Threading;

namespace Cinderhold;

/// <summary>The main thread's side of the <see cref="AsyncTask"/>s: once a frame it tells what there is to tell.</summary>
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

    /// <summary>Drops all tasks: what their work still does, nobody hears.</summary>
    public static void ResetStatic()
    {
        lock (ActiveTasks)
        {
            foreach (var task in ActiveTasks) task.IsDropped = true;
            ActiveTasks.Clear();
        }

        lock (RecycledTasks) RecycledTasks.Clear();
    }

    // Also a callback that fails ends its state: it is not called again.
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
                task.End(AsyncTaskStates.Progress); // first: a report that comes during the call is another one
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
