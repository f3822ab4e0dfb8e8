using System;

namespace ZAD.Framework.Threading;

/// <summary>Runs tasks later: in limited batches on the main thread, or at once on a separate thread.</summary>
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

    /// <summary>Schedules a task before all tasks of normal priority. The returned ticket can cancel it.</summary>
    public int ScheduleHigh(Action action) => implement.AddHigh(action);

    public int Schedule(Action action) => implement.Add(action);

    public void Remove(int ticket) => implement.Remove(ticket);

    public void Update() => implement.Update();

    /// <summary>Runs a batch with the given greatest number of tasks.</summary>
    public void Update(int count) => implement.Update(count);

    /// <summary>When a task calls this, the batch ends after that task.</summary>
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
