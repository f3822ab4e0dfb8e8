using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using Cinderhold.Engine;
using GameUpdate;

namespace Cinderhold;

// The update before the start, and the analytics events that it sends.
public partial class AppLaunch
{
    private static readonly Dictionary<UpdateStatus, string> _statusEvents = new()
    {
        [UpdateStatus.Initializer] = "donwnload_initializer",
        [UpdateStatus.DownloadVersionBegin] = "download_version_begin",
        [UpdateStatus.DownloadVersionFinish] = "download_version_finish",
        [UpdateStatus.CheckVersion] = "check_version",
        [UpdateStatus.CheckVersionSuccess] = "check_version_success",
        [UpdateStatus.CheckVersionFailed] = "check_version_failed",
        [UpdateStatus.DownloadResourceVersion] = "download_resource_version",
        [UpdateStatus.DownloadResourceVersionSuccess] = "download_resource_version_success",
        [UpdateStatus.DownloadFileListInfo] = "download_file_list_info",
        [UpdateStatus.DownloadFileListInfoFail] = "download_file_list_info_failed",
        [UpdateStatus.DownloadFileListInfoSuccess] = "download_file_list_info_success",
        [UpdateStatus.CheckLocalResource] = "check_local_resource",
        [UpdateStatus.CheckLocalResourceSuccess] = "check_local_resource_success",
        [UpdateStatus.BeginDownResource] = "begin_down_resource",
        [UpdateStatus.DownResourceSuccess] = "down_resource_success",
        [UpdateStatus.DownResourceFailed] = "down_resource_failed",
    };

    public IEnumerator UpdateRoutine(bool skipUpdate)
    {
        ClientConfig.UPDATA_DIR = Folders.Persistent + "/update";
        var update = UpdateManager.GetInstance();
        update.UpdateStatusChangeEvent += OnUpdateStatus;
        update.DownloadFailedEvent += OnDownloadFailed;
        update.ChangeToBackupUrlEvent += OnChangeBackupUrl;

        var panel = UIManager.instance!.GetUpdatePanel();
        string language = SDKManager.Instance!.GetLanguage();
        D.warn("{0}", "system language:" + language);
        if (panel != null) panel.SetActive(true);
        update.InitLanguage(language);
        yield return update.UpdateRoutine(ClientConfig.UPDATA_DIR, Path.Combine(Folders.Persistent, "Bundles", "ver"), UIManager.instance.GetUpdateParent(),
            skipUpdate, static exception => Log.Exception(exception));
        if (panel != null)
        {
            panel.SetActive(false);
            panel.Destroy();
        }

        if (update.returnCode is not (UpdateReturnCode.Success or UpdateReturnCode.SkipUpdate
            or UpdateReturnCode.NotNeedUpdate or UpdateReturnCode.NoUpdateForEvaluation))
        {
            SendFunnel("game_update_failed", GetReturnCodeJson((int)update.returnCode));
            yield break;
        }
        SendFunnel("game_update_success");
        SDKManager.Instance.SetGameAssetVersion(update.resourceVersion);
        ClientConfig.Release_CDN = update.versionInfo.updateUrl;
        ClientConfig.IsEvaluation = update.versionInfo.isEvaluation;
        ZAD.Framework.Resources.ResourceManager.Instance.AssetVersion = update.resourceVersion;
        FileUpdateMgr.SkipUpdate = update.isSkipUpdate;
        UpdateVersionUI();
        StartGame();
    }

    public static string GetReturnCodeJson(int retCode) => Json(("retCode", retCode.ToString(CultureInfo.InvariantCulture)));

    private static void OnUpdateStatus(UpdateStatus status, UpdateReturnCode code)
    {
        if (!_statusEvents.TryGetValue(status, out string? name)) return;
        SendFunnel(name, status switch
        {
            UpdateStatus.DownloadVersionFinish =>
                Json(("httpmethod", StoredSettings.GetInt(WWWRequest.HTTP_METHOD_KEY).ToString(CultureInfo.InvariantCulture))),
            UpdateStatus.DownloadFileListInfoFail or UpdateStatus.DownResourceFailed => GetReturnCodeJson((int)code),
            _ => "",
        });
    }

    private static void OnDownloadFailed(DownloadSververType type, string url, string error, int tryCount)
    {
        D.warn("download failed: type={0}, url={1}", type, url);
        SendFunnel("download_file_failed",
            Json(("pType", "A"), ("url", url), ("err", error), ("tryCnt", tryCount.ToString(CultureInfo.InvariantCulture))), "login_info");
    }

    private static void OnChangeBackupUrl(int tryCount)
    {
        D.warn("change back url: tryCnt={0}", tryCount);
        SendFunnel("download_use_backup_url", Json(("pType", "A"), ("tryCnt", tryCount.ToString(CultureInfo.InvariantCulture))), "login_info");
    }

    private static void OnEventFileUpdateFailed(string fileName, string errInfo)
    {
        D.warn("[OnEventFileUpdateFailed] download failed: file={0}, error={1}", fileName, errInfo);
        SendFunnel("download_file_failed", Json(("pType", "C"), ("url", fileName), ("err", errInfo), ("tryCnt", "1")), "login_info");
    }
}
