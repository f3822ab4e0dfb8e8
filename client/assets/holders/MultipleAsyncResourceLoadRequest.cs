using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Loads several templates, except those already loaded, and calls back when all are loaded or with the first error.</summary>
/// <param name="prewarm">Whether the templates are loaded without copying them.</param>
public class MultipleAsyncResourceLoadRequest(bool prewarm)
{
    private readonly bool _prewarm = prewarm;
    private int _totalLoadCount;
    private Action<string?, object?>? _onLoadDoneHandler;
    private readonly List<IAsyncResourceRequest> _requests = [];
    private object? _data;

    /// <summary>Passed to the callback.</summary>
    public object? data { get => _data; set => _data = value; }

    /// <param name="onDone">Called with the error, or null, and with <see cref="data"/>.</param>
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
