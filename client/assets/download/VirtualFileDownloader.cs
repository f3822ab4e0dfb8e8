using System;
using System.Threading;

namespace GameUpdate;

/// <summary>Simulates the transfer of one file.</summary>
public class VirtualFileDownloader : FileTransfer
{
    public void Download(string url, long fileSize)
    {
        BeginSteps();
        long counted = 0;
        do
        {
            if (m_isCanceled) return;
            counted += Math.Min(MAX_DOWNLOAD_BUFF_SIZE, fileSize - counted);
            if (!KeepToLimit()) Thread.Sleep(1);
            if (fileSize >= 0) RaiseProgressChanged(counted, fileSize);
        }
        while (counted < fileSize);
        if (m_isCanceled) return;
        RaiseProgressChanged(counted, fileSize);
        RaiseComplete(fileSize);
    }
}
