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

/// <summary>The state of an <see cref="AsyncTask"/> as the main thread sees it, with the callbacks that are due.</summary>
public class AsyncTaskInterfaceDelegate
{
    private volatile AsyncTaskStates _state;

    public onPreExecute? onPreExecute;
    public onProgressUpdate? onProgressUpdate;
    public onPostExecute? onPostExecute;
    public runInUIThread? runInUIThread;

    /// <summary>Whether the task was dropped, so that its callbacks are no longer called.</summary>
    internal volatile bool IsDropped;

    public AsyncTaskStates State
    {
        get => _state;
        set => _state = value;
    }

    /// <summary>Ends a state, unless the worker has already set the next one.</summary>
    internal void End(AsyncTaskStates handled) => Interlocked.CompareExchange(ref _state, AsyncTaskStates.None, handled);
}
