using System;
using System.Collections.Generic;
using System.Linq;

namespace GameUpdate;

/// <summary>Downloads several files in parallel. It has no thread of its own and works only within <see cref="Update"/>.</summary>
public class FileDownloadMgr : BaseDownloadMgr
{
    private const int StallSeconds = 30;

    private readonly List<DownloadFileInfo> m_fileList = [];
    private readonly Queue<DownloadFileInfo> m_downloadQueue = new();
    private List<FileDownloader> m_downloaders = [];
    private string m_urlPath = "", m_localPath = "";
    private float m_totalPercent;
    private long m_curfileFinishSize, m_allfileFinishSize, m_allfileTotalSize;
    private bool m_isCanceled, m_abort;
    private DownloadMgrErrorCode m_errCode;
    private string m_lastErrorInfo = "";
    private int m_maxDownloaderCount = 1, m_fileSuccessCount;
    private Action<string, string, object?>? m_downloadFailedEvent;
    private object? m_downloadFailedExtData;

    public long curFileFinishSize => m_curfileFinishSize;
    /// <summary>Always 0, since several files are downloaded at once.</summary>
    public long curFileTotalSize => 0;
    /// <summary>Always 0, since several files are downloaded at once.</summary>
    public int curFilePercent => 0;
    public long allFileTotalSize => m_allfileTotalSize;
    public long allFileFinishSize => m_allfileFinishSize;
    public float allFilePercent => m_totalPercent;
    public bool isWorking => m_errCode == DownloadMgrErrorCode.DOWNLOADING;
    public bool isSuccess => m_fileSuccessCount == m_fileList.Count;
    public string lastErrorInfo => m_lastErrorInfo;

    public void Cancel() => m_isCanceled = true;

    /// <summary>Has no effect, since the engine's requests have no speed limit.</summary>
    public void SetDownloadSpeed(float speed)
    {
    }

    public void SetDownloaderCount(int count) => m_maxDownloaderCount = count;

    public void SetDownloadFailedEvent(Action<string, string, object?>? downloadFailedEvent, object? extData) =>
        (m_downloadFailedEvent, m_downloadFailedExtData) = (downloadFailedEvent, extData);

    public bool AddFile(string fileName, string? fileMD5, long fileLength)
    {
        if (isWorking) return false;
        m_fileList.Add(new(fileName, fileMD5, fileLength));
        return true;
    }

    public int GetFileCount() => m_fileList.Count;

    /// <summary>The result. Valid after the end of the work.</summary>
    public DownloadMgrErrorCode getErrorCode() =>
        m_isCanceled ? DownloadMgrErrorCode.UserCancel : isSuccess ? DownloadMgrErrorCode.OK : DownloadMgrErrorCode.Fail;

    public void DownLoad(string localPath, string urlPath, long oldFinishSize)
    {
        m_errCode = DownloadMgrErrorCode.DOWNLOADING;
        m_maxDownloaderCount = Math.Max(1, m_maxDownloaderCount);
        m_downloaders = [];
        (m_isCanceled, m_abort) = (false, false);
        m_localPath = localPath;
        m_urlPath = urlPath;
        m_lastErrorInfo = "";
        m_fileSuccessCount = 0;
        m_totalPercent = 0;
        m_curfileFinishSize = 0;
        m_allfileFinishSize = 0;
        m_allfileTotalSize = 0;
        m_downloadQueue.Clear();
        foreach (var file in m_fileList) m_downloadQueue.Enqueue(file);

        long sum = m_fileList.Any(file => file.fileLength < 0) ? 0 : m_fileList.Sum(file => file.fileLength);
        if (sum < 1) return;
        m_allfileFinishSize = Math.Max(0, oldFinishSize);
        m_allfileTotalSize = m_allfileFinishSize + sum;
    }

    public void Update()
    {
        if (!isWorking) return;
        long arriving = 0;
        for (int i = m_downloaders.Count - 1; i >= 0; i--)
        {
            var downloader = m_downloaders[i];
            downloader.Update();
            if (downloader.IsDone() && TryFinish(downloader)) m_downloaders.RemoveAt(i);
            else arriving += (long)downloader.DownloadedBytes;
        }
        m_curfileFinishSize = arriving;
        m_totalPercent = m_allfileTotalSize < 1 ? 0 : (float)((double)(arriving + m_allfileFinishSize) / m_allfileTotalSize);

        if (m_isCanceled && !m_abort)
        {
            for (int i = m_downloaders.Count - 1; i >= 0; i--)
                if (!m_downloaders[i].IsDone()) m_downloaders[i].Abort();
            m_abort = true;
        }
        while (!m_abort && m_downloaders.Count < m_maxDownloaderCount && m_downloadQueue.TryDequeue(out var file)) Begin(file);
        if (m_downloaders.Count == 0) m_errCode = DownloadMgrErrorCode.OK;
    }

    private void Begin(DownloadFileInfo file)
    {
        try
        {
            file.SettlePaths(m_localPath);
            var downloader = new FileDownloader(file.GetUrl(m_urlPath), file.localTempPath, file.fileLength) { ExtData = file, MostBytes = file.MostBytes };
            downloader.SendRequest(StallSeconds);
            downloader.Update();
            m_downloaders.Add(downloader);
        }
        catch (Exception exception)
        {
            Fail("", "CodeError2: error : " + exception);
        }
    }

    /// <summary>Finishes a download. False while a worker thread is still checking the file's digest.</summary>
    private bool TryFinish(FileDownloader downloader)
    {
        var file = (DownloadFileInfo)downloader.ExtData!;
        string url = downloader.GetURL();
        if (downloader.HasError())
        {
            Fail(url, "DownloadError : " + url + " | error=" + downloader.GetLastError());
            return true;
        }
        downloader.Placing ??= new BackgroundWork<bool>(file.Place);
        if (downloader.Placing.KeepsWaiting) return false;
        try
        {
            if (downloader.Placing.Result)
            {
                m_allfileFinishSize += file.fileLength;
                m_fileSuccessCount++;
            }
            else Fail(url, "File MD5 Dismatch : " + url + " | md5=" + file.fileMD5);
        }
        catch (Exception exception)
        {
            Fail(url, "CodeError: " + url + " error : " + exception.Message);
        }
        return true;
    }

    private void Fail(string url, string error)
    {
        m_lastErrorInfo = error;
        m_downloadFailedEvent?.Invoke(url, error, m_downloadFailedExtData);
    }
}
