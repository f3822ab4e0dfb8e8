using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;

namespace GameUpdate;

/// <summary>The common base of the download managers with a worker thread: the thread's life and the progress counters.</summary>
public abstract class ThreadedDownloadMgr : BaseDownloadMgr
{
    private const float LeastSpeed = 10;

    protected readonly List<DownloadFileInfo> m_fileQueue = [];
    protected string m_urlPath = "", m_localPath = "";
    private int m_filePercent;
    private float m_totalPercent;
    private long m_curfileFinishSize, m_curfileTotalSize, m_allfileFinishSize, m_allfileTotalSize, m_oldFinishSize;
    protected volatile bool m_isCanceled;
    protected volatile float m_downloadSpeed = -1;
    private volatile DownloadMgrErrorCode m_errCode;
    protected volatile string m_lastDownloadUrl = "";
    protected volatile string m_lastErrorInfo = "";
    private Thread? m_workThread;
    protected readonly Lock m_workThreadLock = new();

    public long curFileFinishSize => Interlocked.Read(ref m_curfileFinishSize);
    public long curFileTotalSize => Interlocked.Read(ref m_curfileTotalSize);
    public int curFilePercent => m_filePercent;
    public long allFileTotalSize => Interlocked.Read(ref m_allfileTotalSize);
    public long allFileFinishSize => Interlocked.Read(ref m_allfileFinishSize);
    public float allFilePercent => m_totalPercent;
    public virtual bool isWorking => IsThreadAlive;
    public string lastErrorInfo => m_lastErrorInfo;

    protected bool IsThreadAlive
    {
        get
        {
            lock (m_workThreadLock) return m_workThread is { IsAlive: true };
        }
    }

    /// <summary>The prefix of this manager's error messages.</summary>
    protected abstract string ErrorPrefix { get; }

    public void Cancel() => m_isCanceled = true;

    public void SetDownloadSpeed(float speed) => m_downloadSpeed = speed is > 0 and < LeastSpeed ? LeastSpeed : speed;

    /// <summary>Has no effect, since files are downloaded one after another.</summary>
    public void SetDownloaderCount(int count)
    {
    }

    public abstract void SetDownloadFailedEvent(Action<string, string, object?>? downloadFailedEvent, object? extData);
    public abstract void Update();

    public bool AddFile(string fileName, string? fileMD5, long fileLength)
    {
        if (IsThreadAlive) return false;
        m_fileQueue.Add(new(fileName, fileMD5, fileLength));
        return true;
    }

    public int GetFileCount() => m_fileQueue.Count;
    public DownloadMgrErrorCode getErrorCode() => m_errCode;

    public void DownLoad(string localPath, string urlPath, long oldFinishSize)
    {
        if (IsThreadAlive) return;
        m_isCanceled = false;
        m_localPath = localPath;
        m_urlPath = urlPath;
        m_oldFinishSize = oldFinishSize;
        (m_filePercent, m_totalPercent) = (0, 0);
        m_curfileFinishSize = 0;
        m_curfileTotalSize = 0;
        m_allfileFinishSize = 0;
        m_allfileTotalSize = 0;
        m_lastErrorInfo = m_lastDownloadUrl = "";
        m_errCode = DownloadMgrErrorCode.NONE;
        OnStarting();
        lock (m_workThreadLock)
        {
            m_workThread = new Thread(Work) { IsBackground = true, Name = GetType().Name };
            m_workThread.Start();
        }
    }

    protected virtual void OnStarting()
    {
    }

    protected abstract DownloadMgrErrorCode WorkProc();

    protected virtual void OnWorkFailed(Exception exception) =>
        m_lastErrorInfo = $"{ErrorPrefix} Failed: {m_lastDownloadUrl}, Error: {exception.Message}";

    /// <summary>Adds up the lengths of all files. If one is unknown, the total is unknown.</summary>
    protected void CountTotal()
    {
        long sum = m_fileQueue.Any(file => file.fileLength < 0) ? 0 : m_fileQueue.Sum(file => file.fileLength);
        if (sum < 1) return;
        m_allfileFinishSize = Math.Max(0, m_oldFinishSize);
        m_allfileTotalSize = m_allfileFinishSize + sum;
    }

    protected DownloadMgrErrorCode EndCanceled()
    {
        m_lastErrorInfo = $"{ErrorPrefix} User Cancel: {m_lastDownloadUrl}";
        return DownloadMgrErrorCode.UserCancel;
    }

    protected void Watch(FileTransfer transfer)
    {
        transfer.speedlimit = m_downloadSpeed;
        transfer.ProgressChanged += OnProgress;
        transfer.DownloadComplete += (_, size) => CountFinished(size);
    }

    protected void CountFinished(long size)
    {
        (m_curfileTotalSize, m_curfileFinishSize) = (0, 0);
        Interlocked.Add(ref m_allfileFinishSize, size);
    }

    private void OnProgress(object sender, long current, long total, int percent)
    {
        m_curfileFinishSize = current;
        m_curfileTotalSize = total;
        m_filePercent = percent;
        m_totalPercent = m_allfileTotalSize < 1 ? 0 : (float)((double)(m_allfileFinishSize + current) / m_allfileTotalSize);
        var transfer = (FileTransfer)sender;
        transfer.speedlimit = m_downloadSpeed;
        if (m_isCanceled) transfer.Cancel();
    }

    private void Work()
    {
        try
        {
            m_errCode = WorkProc();
        }
        catch (Exception exception)
        {
            OnWorkFailed(exception);
            m_errCode = DownloadMgrErrorCode.Fail;
        }
        // Set last, since other code reads the results after it sees that the thread has ended.
        lock (m_workThreadLock) m_workThread = null;
    }
}
