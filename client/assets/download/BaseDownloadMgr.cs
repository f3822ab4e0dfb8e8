using System;

namespace GameUpdate;

/// <summary>
/// Downloads a list of files to a folder. All methods are called on the main thread: add the files, start, then call
/// <see cref="Update"/> until <see cref="isWorking"/> is false.
/// </summary>
public interface BaseDownloadMgr
{
    /// <summary>The number of bytes received for the current files.</summary>
    long curFileFinishSize { get; }
    /// <summary>The number of bytes of all files, including those received earlier; 0 while it is unknown.</summary>
    long allFileTotalSize { get; }
    long allFileFinishSize { get; }
    /// <summary>The progress from 0 to 1.</summary>
    float allFilePercent { get; }
    bool isWorking { get; }
    string lastErrorInfo { get; }

    void Cancel();
    /// <summary>Sets the speed limit in kilobytes a second; 0 or less for none.</summary>
    void SetDownloadSpeed(float speed);
    /// <summary>Sets the number of parallel downloads.</summary>
    void SetDownloaderCount(int count);
    /// <summary>Sets a callback for errors. It gets the address, the error and the given data.</summary>
    void SetDownloadFailedEvent(Action<string, string, object?>? downloadFailedEvent, object? extData);
    /// <summary>Adds a file. False while a download is running.</summary>
    bool AddFile(string fileName, string? fileMD5, long fileLength);
    /// <param name="oldFinishSize">The number of bytes received in earlier runs, which count as done.</param>
    void DownLoad(string localPath, string urlPath, long oldFinishSize);
    void Update();
    int GetFileCount();
    DownloadMgrErrorCode getErrorCode();
}
