using System;
using System.Collections.Generic;
using ZAD.Framework.Resources;

namespace Cinderhold;

/// <summary>Loads several resources of any type and tells when all are there, or the first has failed. They are the caller's to unload.</summary>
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
    // Answers to a batch that was given up do not count for the next one.
    private int _batch;

    /// <summary>Begins a batch; one that still runs is given up.</summary>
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
