namespace ZAD.Framework.Threading;

/// <summary>The game's scheduler for the main thread. The shell runs a batch in every frame.</summary>
public class TaskScheduler : Scheduler
{
    private TaskScheduler() : base(Type.MainThread)
    {
    }

    public static TaskScheduler instance => Nested.instance;

    private static class Nested
    {
        internal static readonly TaskScheduler instance = new();
    }
}
