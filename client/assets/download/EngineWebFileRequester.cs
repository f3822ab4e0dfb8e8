using System;
using System.IO;
using Cinderhold.Engine;

namespace GameUpdate;

/// <summary>Downloads one address to a file.</summary>
public class EngineWebFileRequester : IDisposable
{
    private const float Timeout = 10;

    private WebRequest? _webRequest;

    public string URL { get; set; } = "";

    public void SendRequest(string url, string savePath)
    {
        if (_webRequest != null) return;
        URL = url;
        Directory.CreateDirectory(Path.GetDirectoryName(savePath)!);
        _webRequest = WebRequest.Get(url);
        (_webRequest.SaveTo, _webRequest.Timeout) = (savePath, Timeout);
        _webRequest.Send();
    }

    /// <summary>Like <see cref="SendRequest"/>, but logs an exception. It then returns false, and the download has failed.</summary>
    internal bool TrySend(string url, string savePath)
    {
        try
        {
            SendRequest(url, savePath);
            return true;
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return false;
        }
    }

    public bool IsDone() => _webRequest is { IsDone: true };
    public float Progress() => _webRequest?.Progress ?? 0;
    /// <summary>Whether the download has failed. Valid after its end.</summary>
    public bool HasError() => _webRequest is not { IsSuccess: true };
    public string GetError() => _webRequest == null ? "" : "URL : " + URL + " Error : " + _webRequest.Error;

    public void Dispose()
    {
        _webRequest?.Dispose();
        _webRequest = null;
        GC.SuppressFinalize(this);
    }
}
