using System;
using System.Threading.Tasks;
using Cinderhold.Engine;

namespace GameUpdate;

/// <summary>Work on another thread, so that no frame is delayed by file access. A routine can wait for its end.</summary>
internal sealed class BackgroundWork<T>(Func<T> work) : Wait
{
    private readonly Task<T> _task = Task.Run(work);

    public override bool KeepsWaiting => !_task.IsCompleted;

    /// <summary>The exception of the work, if any; valid after its end.</summary>
    public Exception? Error => _task.Exception?.InnerException;

    /// <summary>The result of the work; throws if the work has failed.</summary>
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
