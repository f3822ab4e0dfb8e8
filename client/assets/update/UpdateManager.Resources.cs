using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold;
using Cinderhold.Engine;

namespace GameUpdate;

// Reads the new resource list, compares it and downloads the files that have changed. Worker threads compute the digests, so that
// no frame is delayed.
public partial class UpdateManager
{
    private const int TriesToAsk = 2, FilesAtOnce = 10;
    private const string PackagedList = "Config/Common/" + RES_LIST_FILE;

    private protected override string NewList => Path.Combine(m_updateConfig.tmpPath, RES_LIST_FILE);

    /// <summary>This file exists while files are being replaced, when they may belong to two versions.</summary>
    private string UnfinishedMark => Path.Combine(m_updateConfig.verPath, "unfinished.txt");
    private bool IsUnfinished => File.Exists(UnfinishedMark);

    private IEnumerator DownloadFileListRoutine()
    {
        if (m_updateReturnCode != UpdateReturnCode.Continue) yield break;
        ChangeUpdateStatus(UpdateStatus.DownloadFileListInfo);
        ShowNewInstall();
        if (m_updateConfig.updateUrlLst is not { Count: > 0 } urls)
        {
            m_updateReturnCode = UpdateReturnCode.DownloadFileListFailNoUrl;
            ChangeUpdateStatus(UpdateStatus.DownloadFileListInfoFail);
            yield break;
        }
        if (m_resVerInfo.fileMD5.Trim() == "")
        {
            Fail(UpdateReturnCode.Fail,
                new InvalidDataException($"version {m_resVerInfo.resVersion}: expected its list's digest, got none"));
            ChangeUpdateStatus(UpdateStatus.DownloadFileListInfoFail);
            yield break;
        }
        string name = m_resVerInfo.fileName, packed = Path.Combine(m_updateConfig.tmpPath, name);
        for (int tryCount = 0; ;)
        {
            LogToFile("[DownloadFileListRoutine]download file list ...");
            if (MoveCacheFileToTempPath(m_updateConfig.newVersion, name)) LogToFile("[DownloadFileListRoutine]use cache file list ...");
            else
            {
                string url = TakeCurrentUrl();
                LogToFile($"[DownloadFileListRoutine]idx={m_curResUrlIndex}/{urls.Count}");
                using var requester = new EngineWebFileRequester();
                if (requester.TrySend(DownloadFileInfo.Join(url, name), packed))
                    while (!requester.IsDone()) yield return null;
                if (requester.HasError()) m_updateReturnCode = UpdateReturnCode.DownloadFileListFail;
            }
            if (m_updateReturnCode == UpdateReturnCode.Continue)
            {
                var unpacking = BackgroundWork.Run(() => UnpackList(packed));
                yield return unpacking;
                if (unpacking.Error is { } error) Fail(UpdateReturnCode.DecompressFileListFail, error);
                else m_updateReturnCode = unpacking.Result;
            }
            if (m_updateReturnCode == UpdateReturnCode.Continue) break;

            ChangeUpdateStatus(UpdateStatus.DownloadFileListInfoFail);
            m_updateReturnCode = UpdateReturnCode.Continue;
            ChangeUrl();
            LogToFile("[DownloadFileListRoutine]try again to download fileList!");
            if (++tryCount >= TriesToAsk) yield return FailedToConnectServerRoutine();
            yield return new WaitSeconds(1);
        }
        ChangeUpdateStatus(UpdateStatus.DownloadFileListInfoSuccess);
    }

    /// <summary>
    /// The list contains all digests, including that of the scripts. So it must be the one that the version service has announced.
    /// </summary>
    private UpdateReturnCode UnpackList(string packed)
    {
        if (!File.Exists(packed)) return UpdateReturnCode.DecompressFileListFail;
        // Scripts may still write to this file, or start the update twice. So it is read only once, and no other list is ever stored.
        byte[] bytes = File.ReadAllBytes(packed);
        File.Delete(packed);
        byte[] list = UpdateUtils.Decompress(bytes, Path.GetFileName(packed));
        string announced = m_resVerInfo.fileMD5.Trim(), digest = UpdateUtils.CalcMd5(bytes);
        if (!IsAnnounced(digest) && !IsAnnounced(UpdateUtils.CalcMd5(list)))
        {
            LogToFile($"[DownloadFileListRoutine]expected a file list with the digest {announced}, got {digest}");
            return UpdateReturnCode.DownloadFileListFail;
        }
        File.WriteAllBytes(NewList, list);
        return UpdateReturnCode.Continue;

        bool IsAnnounced(string found) => announced.Equals(found, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>The files that must be downloaded for the new version; null without a list of the present files.</summary>
    private protected override Dictionary<string, ResFileInfo>? CompareFiles()
    {
        string current = Path.Combine(m_updateConfig.verPath, RES_LIST_FILE);
        if (!File.Exists(current)) RevertBackUpFile(current);
        if (!File.Exists(current)) CopyIn(PackagedList, current);
        if (!File.Exists(current)) return null;

        bool wasUnfinished = IsUnfinished;
        if (m_updateConfig.curVersion >= m_updateConfig.newVersion && !wasUnfinished) return [];
        var different = UpdateUtils.GetDiffenceFileList(NewList, current, onlyA: true);
        if (wasUnfinished) AddStrangers(different);
        File.WriteAllText(UnfinishedMark, "");

        string cache = GetCacheDirName(m_updateConfig.newVersion);
        var missing = new Dictionary<string, ResFileInfo>();
        foreach (var (name, file) in different)
        {
            if (IsInPlace(name, file)) Log.Info("file download ok: " + name);
            else if (CopyCacheFileToResPath(cache, name, file.md5)) Log.Info("use cache file: " + name);
            else missing.Add(name, file);
        }
        return missing;
    }

    /// <summary>An interrupted update may have left files of a version that was never completed, which are in no list.</summary>
    private void AddStrangers(Dictionary<string, ResFileInfo> different)
    {
        foreach (var (name, file) in FilesOutOfPlace(NewList))
        {
            different[name] = file;
            // The stored scripts may come from an earlier package and be current. The packaged ones must not replace them.
            if (name == HOTFIX_ZIP_FILE) DeleteFile(Path.Combine(m_updateConfig.resPath, name));
        }
    }

    private bool IsInPlace(string name, ResFileInfo file) =>
        Folders.Inside(m_updateConfig.resPath, name) is { } path && File.Exists(path) && UpdateUtils.CalcFileMd5(path) == file.md5
        || name == HOTFIX_ZIP_FILE && IsScriptUnpacked(file.md5);

    private IEnumerator DownloadResourceRoutine()
    {
        if (m_updateReturnCode != UpdateReturnCode.Continue) yield break;
        ChangeUpdateStatus(UpdateStatus.BeginDownResource);
        if (m_downloadFileList.Count == 0) LogToFile("no file need download!");
        long oldFinishSize = 0;
        for (int tryCount = 0; m_downloadFileList.Count > 0;)
        {
            LogToFile("begin download resource file ...");
            var engine = new FileDownloadMgr();
            m_downloadMgr = engine;
            try
            {
                foreach (var (name, file) in m_downloadFileList) engine.AddFile(name, file.md5, file.length);
                string url = TakeCurrentUrl();
                Log.Info($"[DownloadResourceRoutine]idx={m_curResUrlIndex}/{m_updateConfig.updateUrlLst!.Count}");
                engine.SetDownloaderCount(FilesAtOnce);
                engine.SetDownloadFailedEvent(OnEventDownloadFailed, tryCount);
                engine.DownLoad(m_updateConfig.resPath, url, oldFinishSize);
                BeginNewDownload(m_curResUrlIndex, tryCount);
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
            if (engine.getErrorCode() != DownloadMgrErrorCode.OK) m_updateReturnCode = UpdateReturnCode.DownloadResFail;
            if (m_updateReturnCode == UpdateReturnCode.Continue)
            {
                ChangeUpdateStatus(UpdateStatus.DownResourceSuccess);
                break;
            }
            ChangeUpdateStatus(UpdateStatus.DownResourceFailed);

            var checking = BackgroundWork.Run(() => m_downloadFileList.Where(file => !IsInPlace(file.Key, file.Value)).ToDictionary());
            yield return checking;
            if (checking.Error is { } error) m_exceptionHandler?.Invoke(error);
            else m_downloadFileList = checking.Result;
            m_updateReturnCode = UpdateReturnCode.Continue;
            LogToFile($"[DownloadResourceRoutine]try download again, file:[{m_downloadFileList.Count}] ...");
            if (++tryCount >= TriesToAsk) yield return FailedToConnectServerRoutine();
            if (m_downloadFileList.Count > 0) yield return new WaitSeconds(1);
        }
        ChangeUpdateStatus(UpdateStatus.DownResourceEnd);
    }

    /// <summary>Continues the downloads and shows their progress until they have ended.</summary>
    private IEnumerator WatchDownload(FileDownloadMgr engine)
    {
        var speed = new DownloadSpeed();
        for (engine.Update(); engine.isWorking; engine.Update())
        {
            long total = engine.allFileTotalSize, done = engine.allFileFinishSize + engine.curFileFinishSize;
            if (total >= 1) speed.Measure(done);
            string size = m_versionInfo.isEvaluation ? "" : UpdateUtils.FormatFileSize(done) + "/" + UpdateUtils.FormatFileSize(total);
            DownloadProgressChangeEvent?.Invoke(engine.allFilePercent, size, speed.Text);
            if (total >= 1 && m_updatePanel != null) m_updatePanel!.SetProgress(engine.allFilePercent, size, speed.Text);
            yield return new WaitSeconds(0.05f);
        }
    }

    private void OnEventDownloadFailed(string fileName, string errInfo, object? extData)
    {
        try
        {
            DownloadFailedEvent?.Invoke(DownloadSververType.ResSvr, fileName, errInfo, extData is int tryCount ? tryCount : -1);
        }
        catch (Exception exception)
        {
            D.error("{0}", exception.ToString());
        }
    }

    private void BeginNewDownload(int urlIndex, int tryCount)
    {
        if (m_updateConfig.updateUrlLst is { Count: > 1 } && urlIndex > 0) ChangeToBackupUrlEvent?.Invoke(tryCount);
    }

    private void ShowNewInstall()
    {
        try
        {
            if (m_isShowNewInstall && m_updatePanel != null) m_updatePanel!.ShowNewInstall(m_updateParam.appUrl);
        }
        catch (Exception exception)
        {
            // An error in offering a newer version must not stop the update.
            LogToFile($"show new install error[{exception}]");
        }
    }

    private IEnumerator UpdateVersionInfoRoutine()
    {
        if (m_updateReturnCode != UpdateReturnCode.Continue) yield break;
        ChangeUpdateStatus(UpdateStatus.UpdataVersionInfo);
        try
        {
            if (m_updateConfig.newVersion >= m_updateConfig.curVersion)
            {
                MoveTempFileToVerPath(RES_LIST_FILE);
                SaveVersionValue(VersionFile, m_updateConfig.newVersion);
                m_updateConfig.curVersion = m_updateConfig.newVersion;
                DeleteFile(UnfinishedMark);
            }
        }
        catch (Exception exception)
        {
            Fail(UpdateReturnCode.Fail, exception);
        }
        yield return null;
    }

    private void MoveTempFileToVerPath(string fileName)
    {
        string current = Path.Combine(m_updateConfig.verPath, fileName), next = Path.Combine(m_updateConfig.tmpPath, fileName);
        BackUpFile(current);
        if (File.Exists(next)) File.Move(next, current, overwrite: true);
    }
}
