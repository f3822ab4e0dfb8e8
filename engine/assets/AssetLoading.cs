using System;
using System.Threading.Tasks;

namespace Cinderhold.Engine;

/// <summary>An asset that is being loaded in the background. A routine can wait for it.</summary>
public sealed class AssetLoading<T> : Wait where T : EngineObject
{
    private Action<AssetLoading<T>>? _completed;

    internal AssetLoading()
    {
    }

    /// <summary>Does the work on a worker thread, then finishes on the main thread in a later frame, never within this call.</summary>
    internal static AssetLoading<T> Start<TWork>(Func<TWork> work, Func<TWork, T?> end)
    {
        var loading = new AssetLoading<T>();
        Task.Run(() =>
        {
            TWork done;
            try
            {
                done = work();
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
                MainThread.Post(() => loading.End(null));
                return;
            }
            MainThread.Post(() => loading.End(end(done)));
        });
        return loading;
    }

    public bool IsDone { get; private set; }

    /// <summary>The loaded asset; null until loading has ended, and when there is no such asset.</summary>
    public T? Result { get; private set; }

    public override bool KeepsWaiting => !IsDone;

    /// <summary>Raised on the main thread when loading has ended. Whoever subscribes later is called at once.</summary>
    public event Action<AssetLoading<T>> Completed
    {
        add
        {
            if (IsDone) value(this);
            else _completed += value;
        }
        remove => _completed -= value;
    }

    private void End(T? result)
    {
        Result = result;
        IsDone = true;
        var completed = _completed;
        _completed = null;
        completed?.Invoke(this);
    }
}
