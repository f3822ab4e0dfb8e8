using System;
using System.Collections.Generic;
using System.Text.Json.Nodes;
using Cinderhold;

namespace GameUpdate;

/// <summary>
/// Updates the game's content and scripts before the game starts: it requests the current version, downloads all changes, and
/// stores the new version. The shell runs it as a routine and reads the return code.
/// </summary>
public partial class UpdateManager
{
    private const string VERSION_FILE = "version.xml";
    private const string RES_LIST_FILE = "ResList.json";
    private const string BASE_INFO_FILE = "base.xml";
    private const string HOTFIX_ZIP_FILE = "HotFixProjectDll.bytes.gz";
    private const string HOTFIX_DLL_FILE = "HotFixProjectDll.bytes";

    private static UpdateManager? m_instance;

    private volatile bool m_appExit;
    private bool m_skipUpdate;
    private volatile BaseDownloadMgr? m_downloadMgr;
    private readonly UpdateParam m_updateParam = new();
    private UpdateConfig m_updateConfig;
    private GameVersionInfo m_versionInfo;
    /// <summary>The files that are still to be downloaded.</summary>
    private Dictionary<string, ResFileInfo> m_downloadFileList = [];
    private UpdateReturnCode m_updateReturnCode = UpdateReturnCode.Unkown;
    private Action<Exception>? m_exceptionHandler;
    private UpdateStatus m_updateStatus;
    private readonly ResourceVersionInfo m_resVerInfo = new();
    private UpdatePanel? m_updatePanel;
    private int m_curResUrlIndex;
    private string m_logFileName = "", m_verPathForPackC = "";
    private bool m_isShowNewInstall;

    public event UpdateStatusChangeHandler? UpdateStatusChangeEvent;
    public event DownloadProgressChangeHandler? DownloadProgressChangeEvent;
    public event DownloadFailedHandler? DownloadFailedEvent;
    public event ChangeToBackupUrlHandler? ChangeToBackupUrlEvent;

    public static UpdateManager GetInstance() => m_instance ??= new UpdateManager();
    public static void ResetStatic() => m_instance = null;

    public UpdateReturnCode returnCode => m_updateReturnCode;
    public GameVersionInfo versionInfo => m_versionInfo;
    /// <summary>The version of the present content.</summary>
    public int resourceVersion => m_updateConfig.curVersion;
    public int baseVersion => m_updateConfig.baseVersion;
    public string mainVersion => m_versionInfo.mainVersion;
    public bool isSkipUpdate => m_skipUpdate;

    /// <summary>Cancels the update when the game ends.</summary>
    public bool appExsit
    {
        set
        {
            m_appExit = value;
            if (value) StopDownload();
        }
    }

    public void StopDownload() => m_downloadMgr?.Cancel();

    public string GetString(string key) => UpdateString.GetInstance().GetString(key);

    /// <summary>Loads the texts of the update, since the game's texts are not available yet.</summary>
    public void InitLanguage(string? languageName)
    {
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

    private void ChangeUpdateStatus(UpdateStatus status)
    {
        if (m_updateStatus == status) return;
        m_updateStatus = status;
        UpdateStatusChangeEvent?.Invoke(status, m_updateReturnCode);
        if (m_updatePanel != null) m_updatePanel!.ChangeUpdateStatus(status, m_versionInfo.isEvaluation);
        LogToFile($"update status:{status}");
    }

    private void Fail(UpdateReturnCode code, Exception exception)
    {
        m_updateReturnCode = code;
        m_exceptionHandler?.Invoke(exception);
    }

    private static void SendUpdateLogToSdk(string eventId, string param)
    {
        if (eventId == "") return;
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
