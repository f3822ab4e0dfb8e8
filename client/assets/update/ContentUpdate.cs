using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;

namespace GameUpdate;

/// <summary>
/// The common part of the update before the game starts and of the download while it runs: the result so far, and the files that
/// differ from the new version.
/// </summary>
public abstract class ContentUpdate
{
    private volatile bool m_appExit;
    private protected volatile BaseDownloadMgr? m_downloadMgr;
    private protected UpdateConfig m_updateConfig;
    /// <summary>The files that are still to be downloaded.</summary>
    private protected Dictionary<string, ResFileInfo> m_downloadFileList = [];
    private protected UpdateStatus m_updateStatus;
    /// <summary>The steps continue only while this is <see cref="UpdateReturnCode.Continue"/>.</summary>
    private protected UpdateReturnCode m_updateReturnCode = UpdateReturnCode.Unkown;
    private protected Action<Exception>? m_exceptionHandler;

    public UpdateReturnCode returnCode => m_updateReturnCode;

    /// <summary>Cancels the download when the game ends.</summary>
    public bool appExsit
    {
        set
        {
            m_appExit = value;
            if (value) StopDownload();
        }
    }

    /// <summary>The list of the new version's files.</summary>
    private protected abstract string NewList { get; }

    public void StopDownload() => m_downloadMgr?.Cancel();

    /// <summary>Returns the files that must be downloaded for the new version; null without a list of the present files.</summary>
    private protected abstract Dictionary<string, ResFileInfo>? CompareFiles();

    /// <summary>Called when the status has changed.</summary>
    private protected abstract void TellStatus(UpdateStatus status);

    private protected void ChangeUpdateStatus(UpdateStatus status)
    {
        if (m_updateStatus == status) return;
        m_updateStatus = status;
        TellStatus(status);
    }

    private protected void Fail(UpdateReturnCode code, Exception exception)
    {
        m_updateReturnCode = code;
        m_exceptionHandler?.Invoke(exception);
    }

    /// <summary>Refuses the new list if one of its names leads out of the folder. No other attempt could bring such a file.</summary>
    private void CheckNames()
    {
        string? stray = UpdateUtils.ReadFileInfoListFromJson(NewList, onlyA: false).Keys.FirstOrDefault(
            name => Folders.Inside(m_updateConfig.resPath, name) == null);
        if (stray == null) return;
        File.Delete(NewList);
        throw new InvalidDataException($"{Path.GetFileName(NewList)}: expected names of files, got '{stray}'");
    }

    private protected IEnumerator CheckResourceRoutine()
    {
        if (m_updateReturnCode != UpdateReturnCode.Continue) yield break;
        ChangeUpdateStatus(UpdateStatus.CheckLocalResource);
        if (!File.Exists(NewList))
        {
            m_updateReturnCode = UpdateReturnCode.Fail;
            yield break;
        }
        var comparing = BackgroundWork.Run(() =>
        {
            CheckNames();
            return CompareFiles();
        });
        yield return comparing;
        if (comparing.Error is { } error) Fail(UpdateReturnCode.Fail, error);
        else if (comparing.Result is not { } missing) m_updateReturnCode = UpdateReturnCode.Fail;
        else
        {
            m_downloadFileList = missing;
            ChangeUpdateStatus(UpdateStatus.CheckLocalResourceSuccess);
        }
    }
}
