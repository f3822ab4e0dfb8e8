using System;

namespace ZAD.Framework.Threading;

/// <summary>A task of a scheduler.</summary>
public interface IScheduledTask : IAsynchronousRequest
{
    /// <summary>Runs the task.</summary>
    void OnSchedule();

    void Output();
}

/// <summary>A callback as a task.</summary>
public class AsynchronousTask(Action task) : IScheduledTask
{
    private readonly Action task = task;

    public virtual int Ticket { get; set; }

    public bool Cancelled { get; private set; }

    public void Cancel() => Cancelled = true;

    public virtual void OnSchedule()
    {
        if (!Cancelled) task();
    }

    public virtual void Output()
    {
    }
}
