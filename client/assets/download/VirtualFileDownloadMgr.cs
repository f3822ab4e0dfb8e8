using System;
using Cinderhold;

namespace GameUpdate;

/// <summary>Simulates downloads at the speed limit, without any network or disk access.</summary>
public class VirtualFileDownloadMgr : ThreadedDownloadMgr
{
    protected override string ErrorPrefix => nameof(VirtualFileDownloadMgr);

    /// <summary>Has no effect, since a simulated download cannot fail.</summary>
    public override void SetDownloadFailedEvent(Action<string, string, object?>? downloadFailedEvent, object? extData)
    {
    }

    public override void Update()
    {
    }

    protected override DownloadMgrErrorCode WorkProc()
    {
        CountTotal();
        foreach (var file in m_fileQueue)
        {
            m_lastDownloadUrl = file.GetUrl(m_urlPath);
            var transfer = new VirtualFileDownloader();
            Watch(transfer);
            transfer.Download(m_lastDownloadUrl, file.fileLength);
            if (m_isCanceled) break;
        }
        return m_isCanceled ? EndCanceled() : DownloadMgrErrorCode.OK;
    }

    protected override void OnWorkFailed(Exception exception)
    {
        base.OnWorkFailed(exception);
        OutputLogger.Error(m_lastErrorInfo);
    }
}
