using System.Threading;

namespace Cinderhold;

public enum AsyncTaskStates
{
    None = 0,
    Initial = 1,
    Progress = 2,
    Complete = 3,
    RunInUIThread = 4,
}

public delegate void onPreExecute();

public delegate void onProgressUpdate();

public delegate void onPostExecute();

public delegate void runInUIThread();

/// <summary>What the main thread knows of an <see cref="AsyncTask"/>: what to do next, and how.</summary>
public class AsyncTaskInterfaceDelegate
{
    private volatile AsyncTaskStates _state;

    public onPreExecute? onPreExecute;
    public onProgressUpdate? onProgressUpdate;
    public onPostExecute? onPostExecute;
    public runInUIThread? runInUIThread;

    /// <summary>Nobody will act on it any more.</summary>
    internal volatile bool IsDropped;

    public AsyncTaskStates State
    {
        get => _state;
        set => _state = value;
    }

    /// <summary>Ends a state, unless the worker has gone on to the next one meanwhile.</summary>
    internal void End(AsyncTaskStates handled) => Interlocked.CompareExchange(ref _state, AsyncTaskStates.None, handled);
}
