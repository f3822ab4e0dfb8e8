using Cinderhold.Engine;

namespace GameUpdate;

/// <summary>The download of one file, which the engine writes directly to the disk.</summary>
public class FileDownloader(string requestURL, string savePath, long fileSize)
{
    public enum ESteps
    {
        None = 0,
        CreateDownload = 1,
        CheckDownload = 2,
        Succeed = 3,
        Failed = 4,
    }

    private WebRequest? _webRequest;
    private ESteps _steps;
    private int _timeout;
    private bool _isAbort;
    private ulong _latestDownloadBytes;
    private float _latestDownloadRealtime;
    private readonly string _requestURL = requestURL, _savePath = savePath;
    private readonly long _fileSize = fileSize;
    private string _lastError = "";

    public float DownloadProgress { get; private set; }
    public ulong DownloadedBytes { get; private set; }
    public object? ExtData { get; set; }

    internal long MostBytes { get; init; } = 256L << 20;

    /// <summary>The check of the received file.</summary>
    internal BackgroundWork<bool>? Placing { get; set; }

    /// <param name="timeout">The time without new data, in seconds, after which the download is given up.</param>
    public void SendRequest(int timeout)
    {
        if (_steps != ESteps.None) return;
        _steps = ESteps.CreateDownload;
        _timeout = timeout;
    }

    public void Update()
    {
        if (_steps == ESteps.CreateDownload)
        {
            DownloadProgress = 0;
            DownloadedBytes = 0;
            _isAbort = false;
            (_latestDownloadBytes, _latestDownloadRealtime) = (0, (float)Time.SinceStartup);
            _webRequest = WebRequest.Get(_requestURL);
            (_webRequest.SaveTo, _webRequest.MaxBytes) = (_savePath, MostBytes);
            _webRequest.Send();
            _steps = ESteps.CheckDownload;
        }
        if (_steps != ESteps.CheckDownload) return;

        // Read first, so that all data read afterwards is complete if the request has ended.
        bool done = _webRequest!.IsDone;
        (DownloadProgress, DownloadedBytes) = (_webRequest.Progress, (ulong)_webRequest.ReceivedBytes);
        if (!done)
        {
            CheckStall();
            return;
        }
        _steps = _webRequest.IsSuccess ? ESteps.Succeed : ESteps.Failed;
        if (!_webRequest.IsSuccess) _lastError = _webRequest.Error;
        DisposeRequest();
    }

    public bool IsDone() => _steps is ESteps.Succeed or ESteps.Failed;
    public bool HasError() => _steps == ESteps.Failed;
    public string GetLastError() => "Failed to download : " + _requestURL + " Error : " + _lastError;
    public string GetURL() => _requestURL;

    public void Abort()
    {
        if (IsDone()) return;
        _steps = ESteps.Failed;
        _lastError = "user abort";
        _webRequest?.Abort();
        // The request deletes its file at its very end, which must not hit the file of the next attempt.
        _webRequest?.WaitHere();
        DisposeRequest();
    }

    private void CheckStall()
    {
        if (_isAbort) return;
        float now = (float)Time.SinceStartup;
        if (DownloadedBytes != _latestDownloadBytes) (_latestDownloadBytes, _latestDownloadRealtime) = (DownloadedBytes, now);
        if (now - _latestDownloadRealtime <= _timeout) return;
        _webRequest!.Abort();
        _isAbort = true;
    }

    private void DisposeRequest()
    {
        _webRequest?.Dispose();
        _webRequest = null;
    }
}
