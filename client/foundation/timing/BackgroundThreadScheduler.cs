using System;
using System.Threading;
using Cinderhold.Engine;

namespace ZAD.Framework.Threading;

/// <summary>Runs its tasks one after another on a separate thread.</summary>
public class BackgroundThreadScheduler : Scheduler.ISchedulerImplement
{
    private readonly AsynchronousRequestQueue<IScheduledTask> tasks = new();
    private volatile bool cancel;

    public BackgroundThreadScheduler() =>
        new Thread(Work) { IsBackground = true, Name = nameof(BackgroundThreadScheduler) }.Start();

    public void Add(IScheduledTask task) => tasks.Enqueue(task);

    public int AddHigh(Action action) => Add(action);

    public int Add(Action action)
    {
        var task = new AsynchronousTask(action);
        tasks.Enqueue(task);
        return task.Ticket;
    }

    public void Update()
    {
    }

    public void Update(int count) => throw new NotImplementedException();

    public void UpdateCountReset() => throw new NotImplementedException();

    public void Remove(int ticket) => throw new NotImplementedException();

    /// <summary>Ends the thread and runs the remaining tasks in this call.</summary>
    public void Stop()
    {
        cancel = true;
        tasks.Release();
        while (tasks.Dequeue() is { } task) Run(task);
    }

    /// <summary>Ends the thread and discards the remaining tasks.</summary>
    public void Clear()
    {
        cancel = true;
        tasks.Clear();
        tasks.Release();
    }

    private void Work()
    {
        while (!cancel && tasks.TryDequeue() is { } task)
        {
            Run(task);
            Thread.Sleep(1);
        }
    }

    // An unhandled exception on the worker thread or in the finalizer would end the program.
    private static void Run(IScheduledTask task)
    {
        try
        {
            task.OnSchedule();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }
}
