using System;

namespace GameUpdate;

/// <summary>
/// Fetches a list of files into a folder. All is called on the main thread: add the files, begin, then call
/// <see cref="Update"/> and read <see cref="isWorking"/> until it is false.
/// </summary>
public interface BaseDownloadMgr
{
    /// <summary>Bytes of the files that are on their way.</summary>
    long curFileFinishSize { get; }
    /// <summary>All bytes, with those that were there before; 0 while they are not known.</summary>
    long allFileTotalSize { get; }
    long allFileFinishSize { get; }
    /// <summary>From 0 to 1.</summary>
    float allFilePercent { get; }
    bool isWorking { get; }
    string lastErrorInfo { get; }

    void Cancel();
    /// <summary>In kilobytes a second; 0 or less for no limit.</summary>
    void SetDownloadSpeed(float speed);
    /// <summary>How many files at once.</summary>
    void SetDownloaderCount(int count);
    /// <summary>Called with the address, the error and the given data when something failed.</summary>
    void SetDownloadFailedEvent(Action<string, string, object?>? downloadFailedEvent, object? extData);
    /// <summary>False while files are fetched.</summary>
    bool AddFile(string fileName, string? fileMD5, long fileLength);
    /// <param name="oldFinishSize">Bytes that earlier runs fetched; they count as done.</param>
    void DownLoad(string localPath, string urlPath, long oldFinishSize);
    void Update();
    int GetFileCount();
    DownloadMgrErrorCode getErrorCode();
}
