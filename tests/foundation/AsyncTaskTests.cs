/*
 * Checks how AsyncTask shares its work between a worker thread and the main thread. The callbacks
 * write what they are told into one list, and the tests compare that list after stepping the
 * World, since start, progress and end arrive only while frames run. The delegator and manager are
 * static, so they are reset before and after each test, and Setup must follow the reset.
 */
using System;
using System.Collections.Generic;
using System.Threading;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Foundation;

public sealed class AsyncTaskTests : IDisposable
{
    private readonly World _world = new();
    private readonly List<string> _told = [];

    public AsyncTaskTests()
    {
        AsyncTaskDelegator.ResetStatic();
        AsyncTaskManager.ResetStatic();
        AsyncTaskManager.Setup();
    }

    public void Dispose()
    {
        _world.Dispose();
        AsyncTaskDelegator.ResetStatic();
        AsyncTaskManager.ResetStatic();
    }

    private AsyncTask Task(Action<AsyncTask> work) => new()
    {
        _OnStartInMainThread = (_, args) => _told.Add("start " + args![0]),
        _OnRunInThread = (task, _) => work(task),
        _OnProgressUpdate = (_, progress, _) => _told.Add("progress " + progress),
        _OnCallBackInMainThread = (task, result, _) =>
        {
            // The task still counts as running inside its own end callback, so it cannot be
            // started again from there.
            Assert.False(task.execute([]));
            _told.Add($"end {result.Result} {result.Error?.Message}");
        },
    };

    private void StepUntil(int told)
    {
        // Gives up after 500 rounds, so a missing callback shows as a failed comparison and not as
        // an endless loop.
        for (var i = 0; _told.Count < told && i < 500; i++)
        {
            Thread.Sleep(5);
            _world.Step();
        }
    }

    [Fact]
    public void A_task_works_elsewhere_and_tells_of_it_on_the_main_thread()
    {
        using var seen = new ManualResetEventSlim();
        using var reported = new ManualResetEventSlim();
        var work = (AsyncTask t) =>
        {
            for (var i = 1; i <= 3; i++) t.publishProgress(i);
            reported.Set();
            // Holds the worker back before its result, so the next step can tell of progress but
            // not yet of the end.
            seen.Wait(5000);
            t.SetResult(7);
        };
        // The lambda reads the variable when it runs, so assigning work later changes what this
        // same task does.
        var task = Task(t => work(t));
        Assert.True(task.execute([1]));
        Assert.False(task.execute([2]));
        _world.Step();
        Assert.True(reported.Wait(5000));
        _world.Step();
        // Three reports came before the step, and only the latest is told.
        Assert.Equal("start 1|progress 3", string.Join("|", _told));
        seen.Set();
        StepUntil(3);

        work = _ => throw new InvalidOperationException("torn");
        Assert.True(task.execute([2]));
        StepUntil(5);
        work = _ => { };
        Assert.True(task.execute([3]));
        StepUntil(7);
        // The result 7 outlives the later runs that set none, while the error "torn" is gone after
        // the next run.
        Assert.Equal("start 1|progress 3|end 7 |start 2|end 7 torn|start 3|end 7 ", string.Join("|", _told));
    }

    [Fact]
    public void Any_thread_can_call_back_on_the_main_thread_and_a_failing_call_is_not_repeated()
    {
        var main = Environment.CurrentManagedThreadId;
        var worker = new Thread(() =>
        {
            AsyncTask.runInUIThread(() => throw new InvalidOperationException("torn"));
            AsyncTask.runInUIThread(() => _told.Add((Environment.CurrentManagedThreadId == main).ToString()));
        });
        worker.Start();
        worker.Join();
        // Four frames would show a repeat: the throwing call must be logged once and must not stop
        // the one behind it.
        _world.Step(4);
        Assert.Equal(["True"], _told);
        Assert.Single(_world.Errors);
    }

    [Fact]
    public void A_dropped_task_never_works_and_leaves_no_thread_waiting()
    {
        var worked = false;
        var task = Task(_ => worked = true);
        task.execute([1]);
        // The reset comes before any frame, so not even the start callback may be told.
        AsyncTaskManager.ResetStatic();
        Thread.Sleep(30);
        _world.Step(3);
        Assert.False(worked);
        Assert.False(task.execute([1]));
        Assert.Empty(_told);
    }
}
