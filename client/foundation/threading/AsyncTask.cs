using System;
using System.Collections.Generic;
using System.Threading;
using Cinderhold.Engine;

namespace Cinderhold;

public delegate void OnPreExecute(AsyncTask task, List<object?>? args);

public delegate void DoInBackground(AsyncTask task, List<object?>? args);

public delegate void OnProgressUpdate(AsyncTask task, int progress, List<object?>? args);

public delegate void OnPostExecute(AsyncTask task, AsyncTaskResult result, List<object?>? args);

/// <summary>The result of a task. <c>Cancel</c> is always false, since a task cannot be cancelled.</summary>
public record AsyncTaskResult(int Result, Exception? Error, bool Cancel);

/// <summary>Work on another thread. Its start, progress and end are reported on the main thread.</summary>
public class AsyncTask
{
    private readonly Lock _lock = new();
    private readonly AsyncTaskInterfaceDelegate mAsyncTaskInterfaceDelegate = new();
    private List<object?>? mArgs;
    private Exception? mError;
    private bool mIsBusy;
    private int mProgress;
    private const bool mCancel = false;
    private int _Result;

    public OnPreExecute? _OnStartInMainThread;
    public DoInBackground? _OnRunInThread;
    public OnProgressUpdate? _OnProgressUpdate;
    public OnPostExecute? _OnCallBackInMainThread;

    static AsyncTask() => AsyncTaskManager.Setup();

    public AsyncTask()
    {
        mAsyncTaskInterfaceDelegate.onPreExecute = TellStart;
        mAsyncTaskInterfaceDelegate.onProgressUpdate = TellProgress;
        mAsyncTaskInterfaceDelegate.onPostExecute = TellEnd;
    }

    private AsyncTask(runInUIThread callback) => mAsyncTaskInterfaceDelegate.runInUIThread = callback;

    public int Result => _Result;

    /// <summary>Calls back on the main thread in its next frame. Can be called from any thread.</summary>
    public static void runInUIThread(runInUIThread callback) => new AsyncTask(callback).executeToUIThread();

    /// <summary>Starts the task. False when it is already running.</summary>
    public bool execute(List<object?>? args)
    {
        lock (_lock)
        {
            if (mIsBusy) return false;
            mIsBusy = true;
            mArgs = args;
            mError = null;
            mAsyncTaskInterfaceDelegate.State = AsyncTaskStates.Initial;
            AsyncTaskManager.AddTaskDelegate(mAsyncTaskInterfaceDelegate);
            ThreadPool.QueueUserWorkItem(_ => Work());
            return true;
        }
    }

    /// <summary>Reports the progress. If there are several reports in a frame, only the last one is delivered.</summary>
    public void publishProgress(int progress)
    {
        mProgress = progress;
        mAsyncTaskInterfaceDelegate.State = AsyncTaskStates.Progress;
    }

    public void SetResult(int value)
    {
        lock (_lock) _Result = value;
    }

    public void executeToUIThread()
    {
        lock (_lock)
        {
            mAsyncTaskInterfaceDelegate.State = AsyncTaskStates.RunInUIThread;
            AsyncTaskManager.AddTaskDelegate(mAsyncTaskInterfaceDelegate);
        }
    }

    private void Work()
    {
        // The start is reported before the work begins.
        while (mAsyncTaskInterfaceDelegate.State == AsyncTaskStates.Initial)
        {
            if (mAsyncTaskInterfaceDelegate.IsDropped) return;
            Thread.Sleep(10);
        }

        try
        {
            _OnRunInThread?.Invoke(this, mArgs);
        }
        catch (Exception failure)
        {
            Log.Info("xxx asynctask eeeee===" + failure);
            mError = failure;
        }
        finally
        {
            mAsyncTaskInterfaceDelegate.State = AsyncTaskStates.Complete;
        }
    }

    private void TellStart() => _OnStartInMainThread?.Invoke(this, mArgs);

    private void TellProgress() => _OnProgressUpdate?.Invoke(this, mProgress, mArgs);

    private void TellEnd()
    {
        _OnCallBackInMainThread?.Invoke(this, new AsyncTaskResult(_Result, mError, mCancel), mArgs);
        mIsBusy = false;
    }
}
