/*
 * Holds the state that the steps of an update share, and connects them with the world outside.
 * GetInstance creates one manager at first use and returns it until ResetStatic drops it, so
 * fields keep their values from one run to the next unless a run sets them anew. Statuses pass
 * through TellStatus to the listeners, the panel and the log. The remaining methods load the
 * texts, choose a downloader and report events to the SDK.
 */
using System;
using System.Collections.Generic;
using System.Text.Json.Nodes;
using Cinderhold;

namespace GameUpdate;

/// <summary>
/// Updates the game's content and scripts before the game starts: it requests the current version, downloads all changes, and
/// stores the new version. The shell runs it as a routine and reads the return code.
/// </summary>
public partial class UpdateManager : ContentUpdate
{
    private const string VERSION_FILE = "version.xml";
    private const string RES_LIST_FILE = "ResList.json";
    private const string BASE_INFO_FILE = "base.xml";
    private const string HOTFIX_ZIP_FILE = "HotFixProjectDll.bytes.gz";
    private const string HOTFIX_DLL_FILE = "HotFixProjectDll.bytes";

    private static UpdateManager? m_instance;

    private bool m_skipUpdate;
    private readonly UpdateParam m_updateParam = new();
    private GameVersionInfo m_versionInfo;
    private readonly ResourceVersionInfo m_resVerInfo = new();
    private UpdatePanel? m_updatePanel;
    private int m_curResUrlIndex;
    private string m_logFileName = "", m_verPathForPackC = "", m_accountService = "";
    private bool m_isShowNewInstall;

    public event UpdateStatusChangeHandler? UpdateStatusChangeEvent;
    public event DownloadProgressChangeHandler? DownloadProgressChangeEvent;
    public event DownloadFailedHandler? DownloadFailedEvent;
    public event ChangeToBackupUrlHandler? ChangeToBackupUrlEvent;

    public static UpdateManager GetInstance() => m_instance ??= new UpdateManager();
    public static void ResetStatic() => m_instance = null;

    public GameVersionInfo versionInfo => m_versionInfo;
    /// <summary>The version of the present content.</summary>
    public int resourceVersion => m_updateConfig.curVersion;
    public int baseVersion => m_updateConfig.baseVersion;
    public string mainVersion => m_versionInfo.mainVersion;
    public bool isSkipUpdate => m_skipUpdate;

    public string GetString(string key) => UpdateString.GetInstance().GetString(key);

    /// <summary>Loads the texts of the update, since the game's texts are not available yet.</summary>
    public void InitLanguage(string? languageName)
    {
        // A failure to load the texts is only logged, so it does not stop the update.
        try
        {
            UpdateString.GetInstance().LoadString(languageName);
        }
        catch (Exception exception)
        {
            D.error("{0}", exception.ToString());
        }
    }

    public static BaseDownloadMgr CreateDownloadMgr(DownloadType type) => type == DownloadType.ENGINE ? new FileDownloadMgr() : new WebFileDownloadMgr();

    private protected override void TellStatus(UpdateStatus status)
    {
        // Listeners come before the panel and the log, and get the return code as it stands, so a
        // step that sets a result must do so before the status that announces it.
        UpdateStatusChangeEvent?.Invoke(status, m_updateReturnCode);
        // No panel exists if the scene had none, or once UpdateRoutine has removed it.
        if (m_updatePanel != null) m_updatePanel!.ChangeUpdateStatus(status, m_versionInfo.isEvaluation);
        LogToFile($"update status:{status}");
    }

    private static void SendUpdateLogToSdk(string eventId, string param)
    {
        if (eventId == "") return;
        // Reporting must not stop an update: without an SDK instance nothing is sent, and an
        // exception is only logged.
        try
        {
            SDKManager.Instance?.SendLoginFunnel(-1, -1, -1, "", eventId, new JsonObject { ["param"] = param }.ToJsonString(), "", "", "update_info", "");
        }
        catch (Exception exception)
        {
            D.error("{0}", exception.ToString());
        }
    }
}
