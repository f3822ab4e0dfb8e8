using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Loads several templates, those that are loaded already left out, and tells when all are there, or what failed first.</summary>
/// <param name="prewarm">Loads them without a copy of each.</param>
public class MultipleAsyncResourceLoadRequest(bool prewarm)
{
    private readonly bool _prewarm = prewarm;
    private int _totalLoadCount;
    private Action<string?, object?>? _onLoadDoneHandler;
    private readonly List<IAsyncResourceRequest> _requests = [];
    private object? _data;

    /// <summary>Handed back with the answer.</summary>
    public object? data { get => _data; set => _data = value; }

    /// <param name="onDone">Takes the error, or null, and <see cref="data"/>.</param>
    public void LoadTemplatesAsync(List<string> paths, Action<string?, object?>? onDone)
    {
        Cancel();
        _onLoadDoneHandler = onDone;
        _totalLoadCount = 0;
        foreach (string path in paths)
        {
            if (ResourceFacade.instance.HasTemplate(path)) continue;
            _totalLoadCount++;
            var request = ResourceFacade.instance.LoadTemplateAsync(path, _prewarm, "");
            request.callback = OnLoaded;
            _requests.Add(request);
        }
        if (_totalLoadCount == 0) Finish(null);
    }

    public void Cancel()
    {
        foreach (var request in _requests) request.Dispose();
        _requests.Clear();
        _onLoadDoneHandler = null;
    }

    private void OnLoaded(IAsyncResourceRequest request)
    {
        if (!request.isDone || request.asset == null)
        {
            string error = $"Load failed: {request.id}, {request.isDone}";
            OutputLogger.Error(error);
            Finish(error);
        }
        else if (--_totalLoadCount == 0) Finish(null);
    }

    private void Finish(string? error)
    {
        var done = _onLoadDoneHandler;
        _onLoadDoneHandler = null;
        done?.Invoke(error, _data);
    }
}
