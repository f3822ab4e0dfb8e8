using System;
using System.Globalization;
using System.IO;
using ShareLibs;
using ZAD.EXCEPTION;

namespace Cinderhold;

/// <summary>
/// Loads the designers' tables. If the stored tables are damaged, the packaged ones are used; if those fail too, an error is shown.
/// </summary>
public class LoadMetaAndLocaleStep
{
    private const int STATE_START = 1;
    private const int STATE_CHECK_META = 2;
    private const int STATE_LOAD_LOCAL_META = 4;
    private const int STATE_PARSE_META = 5;
    private const int STATE_CHECK_LOCALE = 6;
    private const int STATE_LOAD_LOCAL_LOCALE = 8; // never entered: the texts are loaded before the tables
    private const int STATE_ERROR = 10; // never entered: a failure shows a message instead
    private const int STATE_FINISH = 11;

    private const string FileName = "meta_Main.bytes";

    private byte[]? metaBytes;
    private bool _areStored;
    private readonly string metaTip = "";

    public void Enter()
    {
        GameTimeManager.instance.Record("MetaAndLocaleLoadStep Enter");
        UpdateState(STATE_START);
    }

    public void OnUpdateMetaProgress(float progress) => PreLoadView.SetProgressText(metaTip);

    public void WriteConfigCache(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, bytes);
    }

    public void CleanConfigCache(string path)
    {
        if (File.Exists(path)) File.Delete(path);
    }

    private void UpdateState(int next)
    {
        DataCountUtils.SetEvent("DownLoadDataTable_" + next, ClientConfig.GetPhoneBaseInfo(int.MinValue));
        D.warn("{0}", "MetaAndLocaleLoadStep state:" + next);
        ClientConfig.step = next;
        switch (next)
        {
            case STATE_START:
                metaBytes = null;
                UpdateState(STATE_CHECK_META);
                break;
            case STATE_CHECK_META: UpdateState(STATE_LOAD_LOCAL_META); break;
            case STATE_LOAD_LOCAL_META: LoadTables(); break;
            case STATE_CHECK_LOCALE: UpdateState(STATE_PARSE_META); break;
            case STATE_PARSE_META:
                if (Parse()) UpdateState(STATE_FINISH);
                else if (_areStored) UpdateState(STATE_LOAD_LOCAL_META);
                else ErrorManager.instance.ShowErrorCode(ErrorCode.error_code_load_local_meta, null);
                break;
            case STATE_FINISH:
                GameTimeManager.instance.Record("MetaAndLocaleLoadStep Finish");
                DataCountUtils.SetEvent("DownLoadDataTableRet", ClientConfig.GetPhoneBaseInfo(0));
                AppLaunch.Instance!.OnLoadMetaAndLocaleFinish();
                break;
        }
    }

    private void LoadTables()
    {
        if (Number(ClientConfig.Local_MetaVersion) >= Number(ClientConfig.Meta_Version) && ClientConfig.ConfigStorage.Exists(FileName, true))
            metaBytes = ClientConfig.ConfigStorage.ReadAllBytes(FileName, true);
        _areStored = metaBytes != null;
        if (_areStored)
        {
            UpdateState(STATE_CHECK_LOCALE);
            return;
        }
        string path = ClientConfig.ConfigStorage.GetRelativePath(ClientConfig.LOCAL_META_PATH);
        WWWRequest.Get($"{PlatformManager.streamingAssetsWWWPath}/{path}", response =>
        {
            metaBytes = response.IsSuccess ? response.www!.bytes : null;
            if (metaBytes is { Length: > 0 })
            {
                UpdateState(STATE_CHECK_LOCALE);
                return;
            }
            if (response.IsSuccess) OutputLogger.Error("load meta file failed");
            ErrorManager.instance.ShowErrorCode(ErrorCode.error_code_load_local_meta, null);
        }, null, 0);
    }

    /// <returns>False if the tables cannot be used. Damaged sheets are accepted in the packaged tables, since there are no others
    /// to fall back to.</returns>
    private bool Parse()
    {
        ClientConfig.metaParseFinished = false;
        byte[] tables = metaBytes!;
        metaBytes = null;
        try
        {
            MetaManager.StartParseMeta(tables);
            if (!_areStored || !MetaManager.instance.HasDamagedSheets) return true;
        }
        catch (Exception exception)
        {
            ClientConfig.addMetaError($"Parse meta error:{exception.Message} {exception.StackTrace}");
            DataCountUtils.SetErrorEvent(DataCountUtils.TAG_LOGIN, $"{exception.Message} {exception.StackTrace}");
        }

        // Deletes both copies: the stored file that was read, and the one under the packaged path.
        CleanConfigCache(((MyStorage)ClientConfig.ConfigStorage).GetFullPath(FileName, true));
        ClientConfig.ConfigStorage.Delete(ClientConfig.LOCAL_META_PATH);
        ClientConfig.Local_MetaVersion = "0";
        ClientConfig.SaveLocalVersion();
        return false;
    }

    private static long Number(string version) => long.Parse(version, CultureInfo.InvariantCulture);
}
