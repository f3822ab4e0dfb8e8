using System;

namespace ZAD.Framework.Threading;

/// <summary>Runs tasks later: on the main thread in bounded batches, or on a thread of its own as they come.</summary>
public class Scheduler : IDisposable
{
    public enum Type
    {
        MainThread = 0,
        BackgroundThread = 1,
    }

    public interface ISchedulerImplement
    {
        void Add(IScheduledTask task);
        int AddHigh(Action action);
        int Add(Action action);
        void Update();
        void Update(int count);
        void UpdateCountReset();
        void Stop();
        void Clear();
        void Remove(int ticket);
    }

    private readonly ISchedulerImplement implement;
    private bool isDisposed;

    public Scheduler(Type type) =>
        implement = type == Type.MainThread ? new MainThreadScheduler() : new BackgroundThreadScheduler();

    ~Scheduler() => Dispose(false);

    public void Schedule(IScheduledTask task) => implement.Add(task);

    /// <summary>Runs before all that were scheduled without haste. The ticket can take it back.</summary>
    public int ScheduleHigh(Action action) => implement.AddHigh(action);

    public int Schedule(Action action) => implement.Add(action);

    public void Remove(int ticket) => implement.Remove(ticket);

    public void Update() => implement.Update();

    /// <summary>Runs one batch of at most so many tasks.</summary>
    public void Update(int count) => implement.Update(count);

    /// <summary>Called by a task, ends the batch after it.</summary>
    public void UpdateCountReset() => implement.UpdateCountReset();

    public void Stop() => implement.Stop();

    public void Clear() => implement.Clear();

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing)
    {
        if (isDisposed) return;
        isDisposed = true;
        Stop();
    }
}
