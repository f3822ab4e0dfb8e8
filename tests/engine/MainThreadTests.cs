using System;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Engine;

public sealed class MainThreadTests : IDisposable
{
    private readonly World _world = new();

    public void Dispose() => _world.Dispose();

    private sealed class Patient : Component
    {
        [NotAuthored] public List<string> Told = [];

        private async void OnFirstFrame()
        {
            int thread = Environment.CurrentManagedThreadId;
            await Task.Run(() => Thread.Sleep(5));
            Told.Add(Environment.CurrentManagedThreadId == thread ? "same thread" : "another thread");
        }
    }

    [Fact]
    public void What_awaits_in_a_frame_goes_on_in_a_later_one()
    {
        var before = SynchronizationContext.Current;
        var patient = new SceneObject("patient").AddComponent<Patient>();
        _world.Step();
        Assert.Same(before, SynchronizationContext.Current);
        Thread.Sleep(50);
        Assert.Empty(patient.Told);
        for (int i = 0; i < 1000 && patient.Told.Count == 0; i++, Thread.Sleep(2)) _world.Step();
        Assert.Equal(["same thread"], patient.Told);
    }

    [Fact]
    public void An_answer_that_fails_does_not_hold_back_the_others()
    {
        var told = new List<string>();
        MainThread.Post(() => throw new InvalidOperationException("on purpose"));
        MainThread.Post(() => MainThread.Post(() => told.Add("next frame")));
        MainThread.Post(() => told.Add("this frame"));
        _world.Step();
        Assert.Equal(["this frame"], told);
        _world.Step();
        Assert.Equal(["this frame", "next frame"], told);
        Assert.Single(_world.Errors);
    }
}
