using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Framework.Utils;
using Xunit;
using ZAD.Framework.Threading;

namespace Cinderhold.Tests.Foundation;

public class SchedulerTests
{
    private readonly List<string> _done = [];

    private string Done()
    {
        var done = string.Join(" ", _done);
        _done.Clear();
        return done;
    }

    [Fact]
    public void A_batch_runs_so_many_tasks_the_hasty_ones_first()
    {
        var scheduler = new Scheduler(Scheduler.Type.MainThread);
        for (var i = 0; i < 25; i++) scheduler.Schedule(() => _done.Add("n"));
        Assert.Equal(25, scheduler.ScheduleHigh(() => _done.Add("high")));
        scheduler.Update(0);
        Assert.Equal("", Done());
        scheduler.Update(20);
        Assert.Equal("high " + string.Join(" ", Enumerable.Repeat("n", 19)), Done());
        scheduler.Update(20);
        Assert.Equal("n n n n n n", Done());
    }

    [Fact]
    public void Tasks_may_add_remove_and_end_the_batch()
    {
        var scheduler = new Scheduler(Scheduler.Type.MainThread);
        var first = scheduler.Schedule(() => _done.Add("removed"));
        scheduler.Schedule(() =>
        {
            _done.Add("a");
            scheduler.ScheduleHigh(() => _done.Add("high"));
            scheduler.Schedule(() => _done.Add("c"));
        });
        scheduler.Schedule(() => _done.Add("b"));
        scheduler.Remove(first);
        scheduler.Update(2); // the removed one does not count
        Assert.Equal("a b", Done());
        scheduler.Update();
        Assert.Equal("high c", Done());

        scheduler.Schedule(scheduler.UpdateCountReset);
        scheduler.Schedule(() => throw new InvalidOperationException("stuck"));
        scheduler.Schedule(() => _done.Add("d"));
        scheduler.Update(20);
        Assert.Throws<InvalidOperationException>(() => scheduler.Update(20));
        scheduler.Update(20);
        Assert.Equal("d", Done());
    }

    [Fact]
    public async Task A_background_scheduler_runs_tasks_as_they_come_and_the_rest_when_it_stops()
    {
        var scheduler = new Scheduler(Scheduler.Type.BackgroundThread);
        using var ran = new CountdownEvent(2);
        int thread = 0, rest = 0;
        scheduler.Schedule(() => throw new InvalidOperationException("does not end the worker"));
        Assert.Equal(1, scheduler.ScheduleHigh(() => ran.Signal()));
        scheduler.Schedule(() => { thread = Environment.CurrentManagedThreadId; ran.Signal(); });
        Assert.True(ran.Wait(5000));
        Assert.NotEqual(Environment.CurrentManagedThreadId, thread);

        using var hold = new ManualResetEventSlim();
        using var held = new ManualResetEventSlim();
        scheduler.Schedule(() => { held.Set(); hold.Wait(); });
        Assert.True(held.Wait(5000));
        for (var i = 0; i < 5; i++) scheduler.Schedule(() => Interlocked.Increment(ref rest));
        var stopping = Task.Run(scheduler.Stop);
        Assert.True(SpinWait.SpinUntil(() => Volatile.Read(ref rest) == 5, 5000));
        hold.Set();
        await stopping.WaitAsync(TimeSpan.FromSeconds(5));
        Assert.Equal(5, rest);
        Assert.Throws<NotImplementedException>(() => scheduler.Update(1));
    }

    private sealed class Request : IAsynchronousRequest
    {
        public int Ticket { get; set; }
    }

    [Fact]
    public async Task Requests_wait_for_a_worker_and_answers_come_in_their_order()
    {
        var requests = new AsynchronousRequestQueue<Request>();
        var taken = Task.Run(requests.TryDequeue);
        Thread.Sleep(20);
        requests.Enqueue(new Request());
        Assert.Equal(0, (await taken.WaitAsync(TimeSpan.FromSeconds(5)))!.Ticket);
        requests.Enqueue(new Request());
        requests.Enqueue(new Request());
        Assert.True(requests.Remove(1));
        Assert.False(requests.Remove(0));
        Assert.Equal(2, requests.TryDequeue()!.Ticket);
        requests.Release();
        Assert.Null(requests.TryDequeue());

        var answers = new AsynchronousNotificationQueue<Request>();
        foreach (var ticket in new[] { 5, 2, 9 }) answers.Enqueue(new Request { Ticket = ticket });
        Assert.Throws<ArgumentException>(() => answers.Enqueue(new Request { Ticket = 5 }));
        Assert.Equal([2, 5, 9], Enumerable.Range(0, answers.Count()).Select(_ => answers.Dequeue()!.Ticket));
        Assert.Null(answers.Dequeue());
    }

    [Fact]
    public void ThreadSafeQueue_is_first_in_first_out()
    {
        var queue = ThreadSafeQueue<string>.InitFromArray(["a", "b"]);
        queue.Enqueue("c");
        Assert.Equal(["a", "b", "c"], queue.CopyToArray());
        Assert.True(queue.Dequeue(out var first));
        Assert.Equal(("a", "b"), (first, queue.Peek()));
        queue.Clear();
        Assert.False(queue.Dequeue(out _));
        Assert.Empty(ThreadSafeQueue<string>.InitFromArray(null).CopyToArray());
    }
}
