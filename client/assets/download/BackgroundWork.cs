using System;
using System.Threading.Tasks;
using Cinderhold.Engine;

namespace GameUpdate;

/// <summary>Work for another thread, so that no frame waits for a file. A routine waits for its end.</summary>
internal sealed class BackgroundWork<T>(Func<T> work) : Wait
{
    private readonly Task<T> _task = Task.Run(work);

    public override bool KeepsWaiting => !_task.IsCompleted;

    /// <summary>What it threw, to be asked when it has ended.</summary>
    public Exception? Error => _task.Exception?.InnerException;

    /// <summary>What came of it; what it threw, it throws here.</summary>
    public T Result => _task.GetAwaiter().GetResult();
}

internal static class BackgroundWork
{
    public static BackgroundWork<bool> Run(Action work) => new(() =>
    {
        work();
        return true;
    });

    public static BackgroundWork<T> Run<T>(Func<T> work) => new(work);
}
