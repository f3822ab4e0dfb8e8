using System;
using System.Diagnostics;
using System.Threading;

namespace GameUpdate;

/// <summary>The transfer of one file in steps of 32 KB, within a speed limit. It blocks the calling thread.</summary>
public abstract class FileTransfer
{
    public const int MAX_DOWNLOAD_BUFF_SIZE = 32768;

    protected volatile bool m_isCanceled;
    private volatile float m_speedlimit = -1;
    private readonly Stopwatch _sinceStep = new();

    public event DownloadProgressHandler? ProgressChanged;
    public event DownloadCompleteHandler? DownloadComplete;

    /// <summary>The speed limit in kilobytes a second; 0 or less for none.</summary>
    public float speedlimit { get => m_speedlimit; set => m_speedlimit = value; }

    /// <summary>Cancels the transfer after the current step.</summary>
    public void Cancel() => m_isCanceled = true;

    public void RaiseProgressChanged(long current, long total) =>
        ProgressChanged?.Invoke(this, current, total, total < 1 ? 0 : (int)((double)current / total * 100));

    protected void RaiseComplete(long fileSize) => DownloadComplete?.Invoke(this, fileSize);

    protected void BeginSteps()
    {
        m_isCanceled = false;
        _sinceStep.Restart();
    }

    /// <summary>Sleeps for the rest of a step's time. False without a speed limit.</summary>
    protected bool KeepToLimit()
    {
        float limit = m_speedlimit;
        if (!(limit > 0)) return false;
        float left = 32000 / limit - _sinceStep.ElapsedMilliseconds;
        if (left > 0) Thread.Sleep((int)Math.Min(left, int.MaxValue));
        _sinceStep.Restart();
        return true;
    }
}
