using System;
using System.Collections.Generic;
using ZAD.Framework.Resources;

namespace Cinderhold;

/// <summary>
/// Loads several resources of any type and calls back when all are loaded or one has failed. The caller must unload them.
/// </summary>
public class MultipleAsyncResLoadRequest
{
    public class LoadResource
    {
        public string path = "";
        public ResourceType resType;
    }

    private int _totalLoadCount;
    private Action<List<Resource>>? _onLoadDoneHandler;
    private List<Resource>? _requests;
    private bool loadRequestFinish;
    // The number of the batch. Results of earlier batches are ignored.
    private int _batch;

    /// <summary>Starts a batch and gives up a running one.</summary>
    public void LoadAsync(List<LoadResource> entries, Action<List<Resource>>? onDone)
    {
        Cancel();
        _requests = [];
        _onLoadDoneHandler = onDone;
        _totalLoadCount = 0;
        loadRequestFinish = false;
        int batch = _batch;
        foreach (var entry in entries)
        {
            _totalLoadCount++;
            _requests.Add(ResourceManager.Instance.LoadAsync(entry.path, entry.resType, resource => OnLoaded(batch, resource),
                false, ResourceStorageType.Auto));
        }
        loadRequestFinish = true;
        if (_totalLoadCount == 0) Finish();
    }

    public void Cancel()
    {
        _batch++;
        _requests = null;
        _onLoadDoneHandler = null;
    }

    private void OnLoaded(int batch, Resource resource)
    {
        if (batch != _batch) return;
        if (resource.Asset == null)
        {
            OutputLogger.Error($"Load failed: {resource.Name}, {resource.IsLoaded()}");
            Finish();
            return;
        }
        if (--_totalLoadCount == 0 && loadRequestFinish) Finish();
    }

    private void Finish()
    {
        var done = _onLoadDoneHandler;
        _onLoadDoneHandler = null;
        done?.Invoke(_requests!);
    }
}
