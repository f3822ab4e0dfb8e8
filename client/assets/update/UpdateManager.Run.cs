/*
 * Drives an update from the shell's call to its result. UpdateRoutine prepares the panel, runs the
 * chain in UpdateRoutineInternal, and then goes by m_updateReturnCode: a usable result hands
 * addresses to ClientConfig and removes the panel, another one leads to UpdateFailedRoutine. The
 * first step fills m_updateParam from the version service's answer, and later steps take their
 * versions and addresses from it, so the order of the chain matters. The list of servers and the
 * index into it are also managed here.
 */
using System;
using System.Collections;
using System.Globalization;
using Cinderhold;
using Cinderhold.Engine;

namespace GameUpdate;

// The steps of an update. Each step ends at once if an earlier one has already set the result.
public partial class UpdateManager
{
    private const int VersionTriesToAsk = 3;

    /// <param name="verPathForPackC">A second folder of versions, which is cleared when another version of the game was
    /// installed.</param>
    /// <param name="uiParent">The parent of the update's panel.</param>
    public IEnumerator UpdateRoutine(string rootPath, string verPathForPackC, SceneObject? uiParent, bool skipUpdate, Action<Exception>? exceptionHandler)
    {
        if (uiParent != null)
        {
            uiParent!.SetActive(true);
            m_updatePanel = uiParent.GetComponentInChildren<UpdatePanel>(includeInactive: true);
            if (m_updatePanel != null) m_updatePanel!.Init();
        }
        (m_skipUpdate, m_verPathForPackC) = (skipUpdate, verPathForPackC);
        // The steps report exceptions through this handler, which writes both logs before the
        // caller's handler runs. Reporting one does not end the update; only the return code does.
        yield return UpdateRoutineInternal(rootPath, exception =>
        {
            Log.Exception(exception);
            LogToFile(exception.ToString());
            exceptionHandler?.Invoke(exception);
        });
        m_versionInfo.updateUrl = m_updateConfig.updateUrl ?? "";
        // UpdateFinish marks the end of the run, not its success: a failed step also leads here,
        // so the result must be read from the return code.
        ChangeUpdateStatus(UpdateStatus.UpdateFinish);
        LogToFile("ReturnCode:" + m_updateReturnCode);
        if (m_updateReturnCode == UpdateReturnCode.NotNeedUpdate) LogToFile("not need update");
        else if (m_updateReturnCode == UpdateReturnCode.NoUpdateForEvaluation) LogToFile("no update for Evaluation");
        else if (m_updateReturnCode == UpdateReturnCode.NoUpdateForMinVersion) LogToFile("NoUpdateForMinVersion:" + m_versionInfo.packageUrl);

        // A code still at Continue is not in this list, so a chain that stopped halfway without a
        // result goes to UpdateFailedRoutine like a failure.
        if (m_updateReturnCode is UpdateReturnCode.Success or UpdateReturnCode.SkipUpdate or UpdateReturnCode.NotNeedUpdate
            or UpdateReturnCode.NoUpdateForEvaluation)
        {
            (ClientConfig.PRELOGIN_IP, ClientConfig.ONLINE_PREFIX) = (m_accountService, m_updateParam.updateUrl01);
            if (m_updatePanel == null) yield break;
            m_updatePanel!.SceneObject.SetActive(false);
            m_updatePanel.SceneObject.Destroy();
            m_updatePanel = null;
        }
        else yield return UpdateFailedRoutine();
    }

    private IEnumerator UpdateRoutineInternal(string rootPath, Action<Exception> exceptionHandler)
    {
        m_updateStatus = UpdateStatus.Unkown;
        m_exceptionHandler = exceptionHandler;
        m_updateReturnCode = UpdateReturnCode.Continue;
        Initializer(rootPath);
        yield return DownloadVersionRoutine();
        yield return CheckVersionRoutine();
        // Needs curVersion and baseVersion from the step before. It must also write UnfinishedMark
        // before CheckResourceVersionRoutine looks at IsUnfinished, or a damaged file at an
        // unchanged version would not be downloaded.
        yield return CheckStoredFilesRoutine();
        yield return CheckResourceVersionRoutine();
        yield return DownloadFileListRoutine();
        yield return CheckResourceRoutine();
        yield return DownloadResourceRoutine();
        yield return UnzipHotfixRoutine();
        yield return UpdateVersionInfoRoutine();
        yield return DeleteNoUseResourceRoutine();
        if (m_updateReturnCode == UpdateReturnCode.Continue && m_updateStatus == UpdateStatus.DeleteNoUseFileFinish)
            m_updateReturnCode = UpdateReturnCode.Success;
    }

    /// <summary>
    /// Requests the version until the service answers. After the third failure, the player is asked before each attempt.
    /// </summary>
    private IEnumerator DownloadVersionRoutine()
    {
        if (m_updateReturnCode != UpdateReturnCode.Continue) yield break;
        ChangeUpdateStatus(UpdateStatus.DownloadVersionBegin);
        for (int tryCount = 0; ;)
        {
            LogToFile("[DownloadVersionRoutine]download version info ...");
            var step = new DownloadVersionStep();
            step.Enter(tryCount);
            while (!step.IsDone()) yield return null;
            // Tested from left to right: TakeAnswer reads the answer's sections without null
            // checks and writes m_updateParam, so it comes last. A false anywhere counts as a
            // failed attempt.
            if (step.IsSuccess() && step.GetVMSData() is { } answer && answer.CheckValid() && TakeAnswer(answer)) break;

            ChangeUpdateStatus(UpdateStatus.DownloadVersionFailed);
            LogToFile("[DownloadVersionRoutine]try again to download version info ...");
            if (++tryCount >= VersionTriesToAsk) yield return FailedToConnectServerRoutine();
            yield return new WaitSeconds(2);
        }
        ChangeUpdateStatus(UpdateStatus.DownloadVersionFinish);
    }

    /// <summary>Reads the response. False if its versions are not numbers.</summary>
    private bool TakeAnswer(VMSData answer)
    {
        var (version, assets) = (answer.versionSetting!, answer.assetSetting!);
        // Both numbers are read before any field is written, so a rejected answer changes nothing.
        // A missing minimum counts as 0, and a current version of 110 is then not below it.
        if (!TryReadVersion(version.assetVersion, out int newest)
            || !TryReadVersion(string.IsNullOrEmpty(version.minAssetVersion) ? "0" : version.minAssetVersion, out int lowest))
        {
            LogToFile($"[DownloadVersionRoutine]expected version numbers, got '{version.assetVersion}' and '{version.minAssetVersion}'");
            return false;
        }
        m_updateParam.evaluation = version.evaluation;
        m_updateParam.forceUpdate = version.forceUpdate;
        m_updateParam.appUrl = version.updateUrl ?? "";
        m_updateParam.assetVersion = newest;
        m_updateParam.minAssetVersion = lowest;
        m_updateParam.updateUrl01 = assets.url ?? "";
        m_updateParam.updateUrl02 = assets.secondaryUrl ?? "";
        m_updateParam.fileList = RES_LIST_FILE + ".gz";
        m_updateParam.fileListMd5 = version.fileListMd5 ?? "";
        m_accountService = answer.serverSetting!.serverUrl ?? "";
        m_isShowNewInstall = version.showUpdate && m_updateParam.appUrl != "";
        CheckUpdateParam();
        return true;
    }

    private void CheckUpdateParam()
    {
        ChangeUpdateStatus(UpdateStatus.CheckParam);
        ChangeUpdateStatus(UpdateStatus.CheckParamFinish);
    }

    /// <summary>
    /// Gives 42 for " 42 " in any system language; null, "1.2" or a number beyond the range of int
    /// gives false.
    /// </summary>
    private static bool TryReadVersion(string? text, out int version) =>
        int.TryParse(text?.Trim(), NumberStyles.Integer, CultureInfo.InvariantCulture, out version);

    /// <summary>Sets the addresses of a version's files, beginning with the first server.</summary>
    private bool SetUpdateUrlList(int version)
    {
        try
        {
            // Empty addresses are left out, so the list may end up empty and the result still be
            // true; false only means an exception.
            m_updateConfig.updateUrlLst = [];
            foreach (string server in (ReadOnlySpan<string>)[m_updateParam.updateUrl01, m_updateParam.updateUrl02])
                if (UpdateUtils.GetUpdateUrl(server, version) is { Length: > 0 } url) m_updateConfig.updateUrlLst.Add(url);
            return true;
        }
        catch (Exception exception)
        {
            m_exceptionHandler?.Invoke(exception);
            return false;
        }
    }

    private void TakeFirstUrl()
    {
        if (m_updateConfig.updateUrlLst is [var first, ..]) m_updateConfig.updateUrl = first;
    }

    /// <summary>The current server. An earlier run may have had a longer list of servers.</summary>
    private string TakeCurrentUrl()
    {
        // Needs at least one address, since a remainder by zero throws. An index of 1 left from
        // two servers becomes 0 when there is one.
        var urls = m_updateConfig.updateUrlLst!;
        m_curResUrlIndex %= urls.Count;
        return m_updateConfig.updateUrl = urls[m_curResUrlIndex];
    }

    /// <summary>
    /// Moves only the index, from 0 to 1 and back to 0 with two servers; updateUrl follows at the
    /// next TakeCurrentUrl.
    /// </summary>
    private void ChangeUrl() => m_curResUrlIndex = (m_curResUrlIndex + 1) % m_updateConfig.updateUrlLst!.Count;
}
