/*
 * Settles which content version counts on this device and whether to go on. CheckVersionRoutine
 * has a worker thread do three pieces of file work in turn: ReadPackage detects a change of the
 * installed game, TakeOverPackage clears what the change made stale, and WriteRecords notes the
 * present state. SettleVersions then reads the version record, copies the service's answer into
 * the fields that later steps use, and may end the update early. CheckResourceVersionRoutine runs
 * later in the chain and compares the version numbers through NeedsUpdate.
 */
using System;
using System.Collections;
using System.IO;
using Cinderhold.Engine;

namespace GameUpdate;

// Adjusts the stored files to the installed version of the game, and decides whether to update.
public partial class UpdateManager
{
    private const int TypeSkipUpdate = 99;
    private const string CheckVersionEvent = "CheckVersion";

    private string VersionFile => Path.Combine(m_updateConfig.verPath, VERSION_FILE);

    private IEnumerator CheckVersionRoutine()
    {
        if (m_updateReturnCode != UpdateReturnCode.Continue) yield break;
        ChangeUpdateStatus(UpdateStatus.CheckVersion);
        // Shared by the three pieces of work: the first sets both values, the others read them.
        // Each piece is awaited before the next starts, so they do not overlap.
        string mainVersion = "";
        int oldBase = 0;
        SendUpdateLogToSdk(CheckVersionEvent, "0");
        // Thousands of files may have to be deleted, which a worker thread does.
        foreach (var (step, work) in new (string, Action)[]
        {
            ("1", () => (oldBase, mainVersion) = ReadPackage()),
            ("2", () => TakeOverPackage(oldBase)),
            ("", () => WriteRecords(mainVersion)),
        })
        {
            var running = BackgroundWork.Run(work);
            yield return running;
            if (running.Error is { } error)
            {
                m_updateReturnCode = UpdateReturnCode.CheckVersionFailed;
                ChangeUpdateStatus(UpdateStatus.CheckVersionFailed);
                m_exceptionHandler?.Invoke(error);
                break;
            }
            // The third piece has no name, and SendUpdateLogToSdk drops an empty event.
            SendUpdateLogToSdk(step == "" ? "" : CheckVersionEvent, step);
        }
        SendUpdateLogToSdk(CheckVersionEvent, "3");
        if (!File.Exists(VersionFile))
        {
            m_updateReturnCode = UpdateReturnCode.CheckVersionCurFileNoExist;
            ChangeUpdateStatus(UpdateStatus.CheckVersionFailed);
            yield break;
        }
        SettleVersions();
    }

    private (int OldBase, string MainVersion) ReadPackage()
    {
        // A backup is tried first, because TakeOverPackage takes a missing record to mean that
        // there is nothing to clear.
        if (!File.Exists(VersionFile)) RevertBackUpFile(VersionFile);
        (m_updateConfig.baseVersion, m_updateConfig.updateType, string mainVersion) = GetBaseVersionInfo();
        LogToFile("update type:" + m_updateConfig.updateType);
        if (m_updateConfig.updateType == TypeSkipUpdate) m_skipUpdate = true;

        int oldBase = GetOldBaseVersion(Path.Combine(m_updateConfig.verPath, BASE_INFO_FILE));
        // An older game was installed over a newer one, for example base 20 with 30 on record, and
        // the stored files are deleted with their records.
        if (oldBase > m_updateConfig.baseVersion)
        {
            LogToFile($"clean update dir for old install[base={m_updateConfig.baseVersion}, old={oldBase}]");
            DeleteAllFiles();
        }
        return (oldBase, mainVersion);
    }

    private void TakeOverPackage(int oldBase)
    {
        if (!File.Exists(VersionFile)) return;
        int current = m_updateConfig.baseVersion;
        try
        {
            // The value only goes to the log. Reading it is also a test: a record that cannot be
            // read clears everything stored.
            current = ReadVersionValueFromXml(VersionFile);
        }
        catch (Exception exception)
        {
            LogToFile($"clean update dir for error[{exception}]");
            File.Delete(VersionFile);
            DeleteAllFiles();
            m_updateConfig.curVersion = m_updateConfig.baseVersion;
        }
        if (oldBase == m_updateConfig.baseVersion) return;
        LogToFile($"clean update dir for install new apk[cur={current}, base={m_updateConfig.baseVersion}]");
        ResetUpdateDirForPackC();
        DeleteDirFiles(m_verPathForPackC);
    }

    private void WriteRecords(string mainVersion)
    {
        // Written after TakeOverPackage has compared the old number. If the clearing there is
        // interrupted, the old number stays on record and the next start compares again.
        SaveVersionValue(Path.Combine(m_updateConfig.verPath, BASE_INFO_FILE), m_updateConfig.baseVersion);
        if (!File.Exists(VersionFile)) CopyIn(Path.Combine(m_updateConfig.basePath, VERSION_FILE), VersionFile);
        m_versionInfo.mainVersion = mainVersion;
    }

    private void SettleVersions()
    {
        try
        {
            m_updateConfig.curVersion = ReadVersionValueFromXml(VersionFile);
        }
        catch (Exception exception)
        {
            LogToFile($"the version record cannot be read, so the installed version counts[{exception.Message}]");
            m_updateConfig.curVersion = m_updateConfig.baseVersion;
            File.Delete(VersionFile);
        }
        m_updateConfig.minVersion = m_updateParam.minAssetVersion;
        m_versionInfo.isEvaluation = m_updateParam.evaluation;
        // With an address, a build under evaluation goes on like any other; without one it ends
        // below with NoUpdateForEvaluation.
        m_versionInfo.isEvaluationUpdate = m_updateParam.updateUrl01 != "";
        SendUpdateLogToSdk(CheckVersionEvent, "4");
        if (!SetUpdateUrlList(m_updateConfig.curVersion))
        {
            m_updateReturnCode = UpdateReturnCode.CheckVersionFailed;
            ChangeUpdateStatus(UpdateStatus.CheckVersionFailed);
            return;
        }
        SendUpdateLogToSdk(CheckVersionEvent, "5");
        TakeFirstUrl();
        LogToFile("update url:" + m_updateConfig.updateUrl);
        SendUpdateLogToSdk(CheckVersionEvent, "6");
        m_versionInfo.packageUrl = m_updateParam.appUrl;
        m_resVerInfo.fileName = m_updateParam.fileList;
        m_resVerInfo.fileMD5 = m_updateParam.fileListMd5;
        m_resVerInfo.resVersion = m_updateParam.assetVersion;

        // The order decides: a skipped update ends as SkipUpdate even if the service asks for a
        // forced one.
        if (m_skipUpdate) End(UpdateReturnCode.SkipUpdate, UpdateStatus.UserSkipUpdate);
        else if (m_versionInfo is { isEvaluation: true, isEvaluationUpdate: false })
            End(UpdateReturnCode.NoUpdateForEvaluation, UpdateStatus.NoUpdateForEvaluation);
        else if (m_updateParam.forceUpdate) End(UpdateReturnCode.NoUpdateForMinVersion, UpdateStatus.NoUpdateForMinVersion);
        else
        {
            SendUpdateLogToSdk(CheckVersionEvent, "7");
            // After a failed piece of work the routine still gets here, so success is told only
            // while no result is set.
            if (m_updateReturnCode == UpdateReturnCode.Continue) ChangeUpdateStatus(UpdateStatus.CheckVersionSuccess);
        }

        void End(UpdateReturnCode code, UpdateStatus status)
        {
            ChangeUpdateStatus(UpdateStatus.CheckVersionSuccess);
            m_updateReturnCode = code;
            ChangeUpdateStatus(status);
        }
    }

    private IEnumerator CheckResourceVersionRoutine()
    {
        if (m_updateReturnCode != UpdateReturnCode.Continue) yield break;
        ChangeUpdateStatus(UpdateStatus.CheckResourceVersion);
        // yield break is permitted in a try block with a catch clause, yield return is not; a step
        // that waits must stay outside.
        try
        {
            int current = m_updateConfig.curVersion, lowest = m_updateConfig.minVersion, newest = m_updateConfig.newVersion = m_resVerInfo.resVersion;
            LogToFile($"new:{newest}, cur:{current}, min:{lowest}");
            if (!NeedsUpdate(current, lowest, newest))
            {
                m_updateReturnCode = UpdateReturnCode.NotNeedUpdate;
                yield break;
            }
            // TakeFirstUrl keeps the old address if the new list is empty, so the address of the
            // current version is cleared beforehand.
            m_updateConfig.updateUrl = "";
            if (!SetUpdateUrlList(newest)) m_updateReturnCode = UpdateReturnCode.Fail;
            TakeFirstUrl();
            LogToFile("change update url:" + m_updateConfig.updateUrl);
        }
        catch (Exception exception)
        {
            Fail(UpdateReturnCode.Fail, exception);
        }
    }

    /// <summary>
    /// With current 110 and newest 120, a lowest of 115 makes the update compulsory, while a lowest
    /// of 100 leaves it to the cache flag of 120. Equal positive versions update only after an
    /// unfinished update, and a newest below a positive current never does.
    /// </summary>
    private bool NeedsUpdate(int current, int lowest, int newest)
    {
        if (current <= 0) return true;
        // After an interrupted update, files of two versions are mixed until an update is completed.
        if (newest >= current && IsUnfinished) return true;
        if (newest <= current) return false;
        return current < lowest || GetResurceCacheFlag(Path.Combine(GetCacheDirName(newest), UpdateCacheMgr.CACHE_FILE_FLAG_NAME)) != 0;
    }

    private void DeleteAllFiles()
    {
        DeleteDirFiles(m_updateConfig.verPath);
        DeleteDirFiles(m_updateConfig.resPath);
        DeleteDirFiles(m_verPathForPackC);
    }

    /// <summary>A newer version of the game contains newer files, so files stored by older updates are deleted.</summary>
    private void ResetUpdateDirForPackC()
    {
        string list = Path.Combine(m_updateConfig.verPath, RES_LIST_FILE);
        Try(() =>
        {
            DeleteFile(Path.Combine(m_updateConfig.resPath, HOTFIX_ZIP_FILE));
            DeleteFile(Path.Combine(m_updateConfig.resPath, HOTFIX_DLL_FILE));
            DeleteFile(ScriptRecordFile);
        });
        Try(() =>
        {
            foreach (string ending in (ReadOnlySpan<string>)["", ".bak", ".tmp"]) DeleteFile(VersionFile + ending);
            SaveVersionValue(VersionFile, m_updateConfig.baseVersion);
        });
        Try(() =>
        {
            foreach (string ending in (ReadOnlySpan<string>)["", ".bak", ".tmp"]) DeleteFile(list + ending);
            CopyIn(PackagedList, list);
        });
        Try(() =>
        {
            // Stored files take precedence over packaged ones, so a stored copy of a listed file
            // would hide the newer one in the package. The list must have been replaced by the
            // packaged one before this.
            foreach (string name in UpdateUtils.ReadFileInfoListFromJson(list, onlyA: true).Keys)
            {
                if (Folders.Inside(m_updateConfig.resPath, name) is not { } file || !File.Exists(file)) continue;
                Log.Info("ResetUpdateDirForPackC Delete:" + name);
                File.Delete(file);
            }
        });

        // Each part has its own try, so that a locked file in one does not keep the others from
        // running; the failure is only logged.
        void Try(Action part)
        {
            try
            {
                part();
            }
            catch (Exception exception)
            {
                LogToFile(exception.ToString());
            }
        }
    }
}
