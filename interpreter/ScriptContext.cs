using System;
using System.Threading;

namespace Cinderhold.Interpreter;

/// <summary>
/// Where a script's async methods go on when its thread has no synchronization context of its own: on a worker, where
/// nobody would catch what they throw, and the process would end.
/// </summary>
internal sealed class ScriptContext : SynchronizationContext
{
    public static ScriptContext Instance { get; } = new();

    public override void Post(SendOrPostCallback callback, object? state) => ThreadPool.QueueUserWorkItem(_ => Run(callback, state));

    public override SynchronizationContext CreateCopy() => this;

    private static void Run(SendOrPostCallback callback, object? state)
    {
        SetSynchronizationContext(Instance);
        try
        {
            callback(state);
        }
        catch (Exception e)
        {
            ScriptDomain.Report(e);
        }
        finally
        {
            SetSynchronizationContext(null);
        }
    }
}
