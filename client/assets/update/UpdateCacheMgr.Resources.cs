using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold;
using Cinderhold.Engine;

namespace GameUpdate;

// Downloads the newer version's list and the files that have changed. Each download is tried up to three times.
public partial class UpdateCacheMgr
{
    private const int MostTries = 3;
    private const float SecondsToRetry = 3;

    private protected override string NewList => Path.Combine(m_updateConfig.resPath, RES_LIST_FILE);

    private IEnumerator DownloadFileListRoutine()
    {
        if (m_updateReturnCode != UpdateReturnCode.Continue) yield break;
        ChangeUpdateStatus(UpdateStatus.DownloadFileListInfo);
        if (m_updateConfig.updateUrlLst is not { Count: > 0 })
        {
            m_updateReturnCode = UpdateReturnCode.DownloadFileListFailNoUrl;
            ChangeUpdateStatus(UpdateStatus.DownloadFileListInfoFail);
            yield break;
        }
        UpdateManager.DeleteUnreadableList(NewList);
        for (int tryCount = 0; !File.Exists(NewList);)
        {
            string packed = Path.Combine(m_updateConfig.tmpPath, RES_LIST_ZIP_FILE);
            using (var requester = new EngineWebFileRequester())
            {
                if (requester.TrySend(DownloadFileInfo.Join(TakeCurrentUrl(), RES_LIST_ZIP_FILE), packed))
                    while (!requester.IsDone()) yield return null;
                if (requester.HasError()) m_updateReturnCode = UpdateReturnCode.DownloadFileListFail;
            }
            if (m_updateReturnCode == UpdateReturnCode.Continue)
            {
                var unpacking = BackgroundWork.Run(() => UnpackList(packed));
                yield return unpacking;
                if (unpacking.Error is { } error) Fail(UpdateReturnCode.DecompressFileListFail, error);
            }
            if (m_updateReturnCode == UpdateReturnCode.Continue) break;

            ChangeUpdateStatus(UpdateStatus.DownloadFileListInfoFail);
            if (++tryCount >= MostTries) yield break;
            m_updateReturnCode = UpdateReturnCode.Continue;
            ChangeUrl();
            yield return new WaitSeconds(SecondsToRetry);
        }
        ChangeUpdateStatus(UpdateStatus.DownloadFileListInfoSuccess);
    }

    private void UnpackList(string packed)
    {
        // Not into the temporary folder, where an update that runs at the same time keeps its verified list.
        UpdateUtils.Decompress(new FileInfo(packed), NewList);
        File.Move(packed, Path.Combine(m_updateConfig.resPath, RES_LIST_ZIP_FILE), overwrite: true);
    }

    private protected override Dictionary<string, ResFileInfo>? CompareFiles()
    {
        string current = Path.Combine(m_updateConfig.verPath, RES_LIST_FILE);
        if (!File.Exists(current)) UpdateManager.RevertBackUpFile(current);
        if (!File.Exists(current)) UpdateManager.CopyIn(Path.Combine(m_updateConfig.basePath, "Common", RES_LIST_FILE), current);
        if (!File.Exists(current)) return null;
        return UpdateUtils.GetDiffenceFileList(NewList, current, onlyA: true)
            .Where(file => Folders.Inside(m_updateConfig.resPath, file.Key) is not { } path || !File.Exists(path)).ToDictionary();
    }

    private IEnumerator DownloadResourceRoutine()
    {
        if (m_updateReturnCode != UpdateReturnCode.Continue) yield break;
        ChangeUpdateStatus(UpdateStatus.BeginDownResource);
        long oldFinishSize = 0;
        for (int tryCount = 0; m_downloadFileList.Count > 0;)
        {
            var engine = new WebFileDownloadMgr();
            m_downloadMgr = engine;
            try
            {
                foreach (var (name, file) in m_downloadFileList) engine.AddFile(name, file.md5, file.length);
                Log.Info($"[DownloadResourceRoutine]idx={m_curResUrlIndex}/{m_updateConfig.updateUrlLst!.Count}");
                engine.SetDownloadSpeed(m_downloadSpeed);
                engine.SetDownloadFailedEvent(OnEventDownloadFailed, tryCount);
                engine.DownLoad(m_updateConfig.resPath, TakeCurrentUrl(), oldFinishSize);
                if (m_curResUrlIndex > 0 && m_updateConfig.updateUrlLst.Count > 1) mainToHotEvent.SafeInvoke("ChangeBakUrl", tryCount);
            }
            catch (Exception exception)
            {
                Fail(UpdateReturnCode.DownloadResFail, exception);
            }
            yield return null;
            yield return WatchDownload(engine);
            m_downloadMgr = null;
            if (engine.allFileFinishSize == oldFinishSize) ChangeUrl();
            oldFinishSize = engine.allFileFinishSize;
            if (engine.getErrorCode() == DownloadMgrErrorCode.OK)
            {
                string total = UpdateUtils.FormatFileSize(engine.allFileTotalSize);
                mainToHotEvent.SafeInvoke("ProgressChange", new object[] { 1f, total + "/" + total, "" });
            }
            else m_updateReturnCode = UpdateReturnCode.DownloadResFail;
            if (m_updateReturnCode == UpdateReturnCode.Continue)
            {
                ChangeUpdateStatus(UpdateStatus.DownResourceSuccess);
                break;
            }
            ChangeUpdateStatus(UpdateStatus.DownResourceFailed);
            if (++tryCount >= MostTries) yield break;

            var checking = BackgroundWork.Run(() => m_downloadFileList.Where(file => !IsInPlace(file.Key, file.Value)).ToDictionary());
            yield return checking;
            if (checking.Error is { } error) m_exceptionHandler?.Invoke(error);
            else m_downloadFileList = checking.Result;
            m_updateReturnCode = UpdateReturnCode.Continue;
            if (m_downloadFileList.Count > 0) yield return new WaitSeconds(SecondsToRetry);
        }
        ChangeUpdateStatus(UpdateStatus.DownResourceEnd);
    }

    private bool IsInPlace(string name, ResFileInfo file) =>
        Folders.Inside(m_updateConfig.resPath, name) is { } path && UpdateUtils.CalcFileMd5(path) == file.md5;

    private static IEnumerator WatchDownload(WebFileDownloadMgr engine)
    {
        var speed = new DownloadSpeed();
        for (engine.Update(); ; engine.Update())
        {
            long total = engine.allFileTotalSize, done = engine.allFileFinishSize + engine.curFileFinishSize;
            if (total >= 1) speed.Measure(done);
            string size = UpdateUtils.FormatFileSize(done) + "/" + UpdateUtils.FormatFileSize(total);
            mainToHotEvent.SafeInvoke("ProgressChange", new object[] { total >= 1 ? (float)((double)done / total) : 0f, size, speed.Text });
            if (!engine.isWorking) yield break;
            yield return new WaitSeconds(0.5f);
        }
    }

    private static void OnEventDownloadFailed(string url, string error, object? extData)
    {
        try
        {
            mainToHotEvent.SafeInvoke("FileFailed", new object[] { DownloadSververType.ResSvr, url, error, extData is int tryCount ? tryCount : -1 });
        }
        catch (Exception exception)
        {
            OutputLogger.Error(exception.ToString());
        }
    }
}
