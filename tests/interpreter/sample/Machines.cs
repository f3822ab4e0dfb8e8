using System;
using System.Runtime.CompilerServices;
using System.Threading.Tasks;

namespace Cinderhold.Sample;

/// <summary>An async method as a Release build compiles it: its state machine is a struct.</summary>
public static class Machines
{
    /// <summary>Each step begins before the previous one has returned, as may happen when another thread continues the method.</summary>
    public static Task<string> GoesOnAtOnce()
    {
        var machine = new Counting { Builder = AsyncTaskMethodBuilder<string>.Create() };
        machine.Builder.Start(ref machine);
        return machine.Builder.Task;
    }

    private struct Counting : IAsyncStateMachine
    {
        private static int _calls;

        public AsyncTaskMethodBuilder<string> Builder;
        private int _step;

        public void MoveNext()
        {
            _calls = _step++ == 0 ? 1 : _calls + 1;
            var awaiter = new AtOnce();
            if (_calls < 5) Builder.AwaitOnCompleted(ref awaiter, ref this);
            else Builder.SetResult($"step {_step}");
        }

        public readonly void SetStateMachine(IAsyncStateMachine stateMachine)
        {
        }
    }

    private readonly struct AtOnce : INotifyCompletion
    {
        public void OnCompleted(Action continuation) => continuation();
    }
}
