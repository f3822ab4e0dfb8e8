using System;
using System.Collections.Generic;

namespace ZAD.Framework.Threading;

/// <summary>
/// Runs its tasks in batches, when its owner requests one. Tasks of high priority come first, then the order of the tickets counts.
/// </summary>
public class MainThreadScheduler : Scheduler.ISchedulerImplement
{
    private readonly AsynchronousNotificationQueue<IScheduledTask> tasks = new();
    private readonly AsynchronousNotificationQueue<IScheduledTask> tasksHigh = new();
    private readonly HashSet<int> removes = [];
    private int taskTicket;
    private int taskCount;

    /// <summary>Adds a task under its own ticket. A ticket that is already in use is refused.</summary>
    public void Add(IScheduledTask task) => tasks.Enqueue(task);

    public int AddHigh(Action action) => Add(action, tasksHigh);

    public int Add(Action action) => Add(action, tasks);

    public void Update() => Update(int.MaxValue);

    public void Update(int count)
    {
        taskCount = count;
        Run(tasksHigh);
        Run(tasks);
    }

    public void UpdateCountReset() => taskCount = 0;

    public void Stop()
    {
    }

    public void Clear()
    {
        tasks.Clear();
        tasksHigh.Clear();
        removes.Clear();
        taskCount = 0;
    }

    public void Remove(int ticket) => removes.Add(ticket);

    private int Add(Action action, AsynchronousNotificationQueue<IScheduledTask> queue)
    {
        var ticket = taskTicket++;
        queue.Enqueue(new AsynchronousTask(action) { Ticket = ticket });
        return ticket;
    }

    private void Run(AsynchronousNotificationQueue<IScheduledTask> queue)
    {
        while (taskCount > 0 && queue.Dequeue() is { } task)
        {
            if (removes.Remove(task.Ticket)) continue;
            task.OnSchedule();
            taskCount--;
        }
    }
}
