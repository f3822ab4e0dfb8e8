using System;
using System.IO;
using System.Net.Http;
using System.Threading;
using Cinderhold.Engine;

namespace GameUpdate;

/// <summary>Downloads files one after another on a worker thread, and stops at the first error.</summary>
public class WebFileDownloadMgr : ThreadedDownloadMgr
{
    private const float StallSeconds = 30;

    private volatile bool m_useBrokenTransfe;
    private Action<string, string, object?>? m_downloadFailedEvent;
    private object? m_downloadFailedExtData;
    private volatile bool m_isDownloadFinish = true;
    private long m_lastCheckDownloadSize;
    private float m_lastCheckDownloadTime;
    private volatile WebFileDownloader? _running;
    private long _received;

    /// <summary>Whether partly downloaded files of an earlier run are continued.</summary>
    public bool useBrokenTransfe { get => m_useBrokenTransfe; set => m_useBrokenTransfe = value; }

    /// <summary>Stays true until an update has reported the end, so that a polling caller cannot miss it.</summary>
    public override bool isWorking => !m_isDownloadFinish || IsThreadAlive;

    protected override string ErrorPrefix => "WebDownload";

    public override void SetDownloadFailedEvent(Action<string, string, object?>? downloadFailedEvent, object? extData) =>
        (m_downloadFailedEvent, m_downloadFailedExtData) = (downloadFailedEvent, extData);

    public override void Update()
    {
        WatchForStall();
        if (m_isDownloadFinish || IsThreadAlive) return;
        m_isDownloadFinish = true;
        if (getErrorCode() is not (DownloadMgrErrorCode.OK or DownloadMgrErrorCode.UserCancel))
            m_downloadFailedEvent?.Invoke(m_lastDownloadUrl, m_lastErrorInfo, m_downloadFailedExtData);
    }

    protected override void OnStarting()
    {
        _received = 0;
        m_lastCheckDownloadSize = 0;
        m_lastCheckDownloadTime = (float)Time.SinceStartup;
        m_isDownloadFinish = false;
    }

    protected override DownloadMgrErrorCode WorkProc()
    {
        CountTotal();
        try
        {
            Directory.CreateDirectory(m_localPath);
        }
        catch (IOException exception)
        {
            throw new IOException($"download io exception: {exception.Message}");
        }
        foreach (var file in m_fileQueue)
        {
            m_lastDownloadUrl = file.GetUrl(m_urlPath);
            file.SettlePaths(m_localPath);
            if (TakeFetched(file)) continue;
            Fetch(file);
            if (m_isCanceled) return EndCanceled();
            if (file.Place()) continue;
            m_lastErrorInfo = $"WebDownload File MD5 Dismatch: {m_lastDownloadUrl}, md5={file.fileMD5}";
            return DownloadMgrErrorCode.Md5Dismatch;
        }
        return m_isCanceled ? EndCanceled() : DownloadMgrErrorCode.OK;
    }

    /// <summary>Uses a file that an earlier run has downloaded completely but not moved to its place.</summary>
    private bool TakeFetched(DownloadFileInfo file)
    {
        var fetched = new FileInfo(file.localTempPath);
        if (!m_useBrokenTransfe || !fetched.Exists || fetched.Length != file.fileLength || !file.Place()) return false;
        CountFinished(file.fileLength);
        return true;
    }

    private void Fetch(DownloadFileInfo file)
    {
        var transfer = new WebFileDownloader { MostBytes = file.MostBytes };
        Watch(transfer);
        transfer.Received += size => Interlocked.Add(ref _received, size);
        _running = transfer;
        try
        {
            transfer.Download(m_lastDownloadUrl, file.localTempPath, file.fileLength, m_useBrokenTransfe);
        }
        catch (HttpRequestException exception)
        {
            throw new HttpRequestException($"download web exception \"{m_lastDownloadUrl}\": {exception.Message}");
        }
        catch (IOException exception)
        {
            throw new IOException($"download io exception \"{m_lastDownloadUrl}\": {exception.Message}");
        }
        catch (UnauthorizedAccessException exception)
        {
            throw new UnauthorizedAccessException($"download storage exception \"{file.localPath}\": {exception.Message}");
        }
        finally
        {
            _running = null;
        }
    }

    // Detects a stalled transfer by the received bytes, since a file of unknown length reports no progress.
    private void WatchForStall()
    {
        float now = (float)Time.SinceStartup;
        long received = Interlocked.Read(ref _received) + allFileFinishSize;
        if (received != m_lastCheckDownloadSize) (m_lastCheckDownloadSize, m_lastCheckDownloadTime) = (received, now);
        if (now - m_lastCheckDownloadTime <= StallSeconds) return;
        m_lastErrorInfo = $"WebDownload time out: {m_lastDownloadUrl}.";
        _running?.Abort();
        m_lastCheckDownloadTime = now;
    }
}
