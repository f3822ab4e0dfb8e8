using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Runs the <see cref="AsyncTaskManager"/> in every frame. Its object is kept across scenes.</summary>
public class AsyncTaskDelegator : Component
{
    public static bool IsCreated { get; private set; }

    public static AsyncTaskDelegator? Instance { get; private set; }

    public static int ThreadFrequencyInMS { get; set; } = 100;

    /// <summary>Called with true when the game is paused, and with false when it resumes.</summary>
    public static OnCallBackBool? OnApplicationForegroundStateChanged;

    public static void CheckInstance()
    {
        if (IsCreated) return;
        try
        {
            if (Environment.CurrentManagedThreadId != D.LimitTreadId)
                throw new InvalidOperationException("scene objects are made on the main thread only");

            Instance = SceneObject.Find(nameof(AsyncTaskDelegator))?.GetComponent<AsyncTaskDelegator>();
            if (Instance == null)
            {
                var host = new SceneObject(nameof(AsyncTaskDelegator));
                Instance = host.AddComponent<AsyncTaskDelegator>();
                host.KeepAcrossScenes();
            }

            IsCreated = true;
        }
        catch (Exception failure)
        {
            Log.Info("AsyncTaskDelegator : Please call the AsyncTaskDelegator before it create!" + failure);
        }
    }

    public static void ResetStatic()
    {
        IsCreated = false;
        Instance = null;
        ThreadFrequencyInMS = 0;
        OnApplicationForegroundStateChanged = null;
    }

    protected void OnFrame() => AsyncTaskManager.OnUpdate();

    protected void OnDeactivated() => OnAppQuit();

    protected void OnAppQuit()
    {
        if (!IsCreated) return;
        IsCreated = false;
        AsyncTaskManager.OnQuit();
    }

    protected void OnPauseChanged(bool paused) => OnApplicationForegroundStateChanged?.Invoke(paused);
}
