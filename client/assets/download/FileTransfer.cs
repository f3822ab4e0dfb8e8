using System;
using System.Diagnostics;
using System.Threading;

namespace GameUpdate;

/// <summary>One file that arrives in steps of 32 KB, as fast as its limit allows. It runs on the thread that calls it.</summary>
public abstract class FileTransfer
{
    public const int MAX_DOWNLOAD_BUFF_SIZE = 32768;

    protected volatile bool m_isCanceled;
    private volatile float m_speedlimit = -1;
    private readonly Stopwatch _sinceStep = new();

    public event DownloadProgressHandler? ProgressChanged;
    public event DownloadCompleteHandler? DownloadComplete;

    /// <summary>In kilobytes a second; 0 or less for none.</summary>
    public float speedlimit { get => m_speedlimit; set => m_speedlimit = value; }

    /// <summary>Stops after the present step.</summary>
    public void Cancel() => m_isCanceled = true;

    public void RaiseProgressChanged(long current, long total) =>
        ProgressChanged?.Invoke(this, current, total, total < 1 ? 0 : (int)((double)current / total * 100));

    protected void RaiseComplete(long fileSize) => DownloadComplete?.Invoke(this, fileSize);

    protected void BeginSteps()
    {
        m_isCanceled = false;
        _sinceStep.Restart();
    }

    /// <summary>Sleeps for what is left of the time that a step may take. False without a limit.</summary>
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
