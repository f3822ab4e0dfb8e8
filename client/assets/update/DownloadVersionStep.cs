using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Text.Json.Nodes;
using Cinderhold;
using Cinderhold.Engine;

namespace GameUpdate;

/// <summary>Requests the current content version and the server addresses from the version service.</summary>
public partial class DownloadVersionStep
{
    private const float Timeout = 10;
    private const long MostBytes = 1 << 20;
    private const string ExpectedProtection = "expected an address with https, or with http on this machine, got ";

    /// <summary>1 for a tester's device, for which the service may answer differently.</summary>
    private static int _isTestDevice;

    private bool m_isDone, m_isSuccess;
    private string _url = "";
    private VMSData? m_vmsData;
    private int m_tryCount;

    public void Enter(int tryCount) => DownloadVersion(tryCount);
    public bool IsDone() => m_isDone;
    public bool IsSuccess() => m_isSuccess;
    public VMSData? GetVMSData() => m_vmsData;

    public static string GetUpdateUrl(int tryCount)
    {
        string url = string.Create(CultureInfo.InvariantCulture,
            $"{ClientConfig.GetVMSUrl(tryCount)}?packageName={Machine.Identifier}&version={ClientConfig.appVersion}&t={_isTestDevice}");
        D.warn("{0}", "[Loading Step] : GetUpdateUrl :" + url);
        return url;
    }

    private void DownloadVersion(int tryCount)
    {
        SendEvent("download_vms_begin", "");
        CheckTestDevice();
        m_isDone = false;
        m_isSuccess = false;
        m_tryCount = tryCount;
        _url = GetUpdateUrl(tryCount);
        if (!WebAddress.IsProtected(_url))
        {
            GetVersionInfoFail(ExpectedProtection + _url);
            m_isDone = true;
            return;
        }
        D.warn("[Loading Step] : StartDownloadVersion");
        RoutineProvider.Instance.StartRoutine(Ask());
    }

    /// <summary>A certain file marks a tester's device, which is then shown on the screen.</summary>
    private static void CheckTestDevice()
    {
        _isTestDevice = MacroDefinition.ENGINE_ANDROID && File.Exists(Folders.Persistent + "/t") ? 1 : 0;
        if (AppLaunch.Instance is not { } shell) return;
        shell.dbgState.Remove("white");
        if (_isTestDevice == 1) shell.dbgState.Add("white");
    }

    private IEnumerator Ask()
    {
        using var request = WebRequest.Get(_url);
        request.ConnectTimeout = Timeout;
        request.Timeout = Timeout;
        request.MaxBytes = MostBytes;
        request.SetHeader("Cache-Control", "no-cache");
        yield return request.Send();
        GetVersionInfoByHttpsCallBack(request);
    }

    private void GetVersionInfoByHttpsCallBack(WebRequest request)
    {
        try
        {
            OnDownloadVersionFinish(request);
        }
        catch (Exception exception)
        {
            D.warn("{0}", "[DownloadVersion]GetVersionInfoByHttpsCallBack=========" + exception);
            m_isSuccess = false;
            SendEvent("download_vms_finish_except", Json(("reason", exception.Message), ("tryCount", m_tryCount.ToString(CultureInfo.InvariantCulture))));
        }
        m_isDone = true;
    }

    private void OnDownloadVersionFinish(WebRequest request)
    {
        switch (request.State)
        {
            case WebRequestStates.Error or WebRequestStates.ConnectionTimedOut or WebRequestStates.TimedOut:
                D.warn("{0}", "[DownloadVersion]UpdateCallback=========" + request.State);
                GetVersionInfoFail("Request Finished with Error! "
                    + (request.State == WebRequestStates.Error ? "Exception: " + request.Error : "originalRequest.State:" + request.State));
                break;
            case WebRequestStates.Finished when request.ResponseCode == 200: ParseGameVersionJson(request.Text); break;
            case WebRequestStates.Finished: GetVersionInfoFail("response.StatusCode error! Finished_StatusCode_" + request.ResponseCode); break;
            case WebRequestStates.Aborted when request.ResponseCode == 0: GetVersionInfoFail("response is null!!!"); break;
        }
    }

    private void ParseGameVersionJson(string text)
    {
        D.warn("[Loading Step] : ParseGameVersionJson");
        m_vmsData = null;
        try
        {
            m_vmsData = VMSData.Parse(text);
        }
        catch (Exception exception)
        {
            GetVersionInfoFail("parse json failed! error:" + exception.Message);
            return;
        }
        if (m_vmsData is not { } answer || !answer.CheckValid()) D.warn("[Loading Step] : Check vms data is not valid !");
        else if (answer.FindUnprotected() is { } address) GetVersionInfoFail(ExpectedProtection + address);
        else
        {
            m_isSuccess = true;
            OnVmsDataFinish(answer);
        }
    }

    /// <summary>
    /// Passes the response to the client's configuration, except for the addresses of the services: the game must not log in there before
    /// the update has succeeded.
    /// </summary>
    private static void OnVmsDataFinish(VMSData answer)
    {
        D.warn("[Loading Step] : OnVmsDataFinish");
        var version = answer.versionSetting!;
        ClientConfig.mainFrameVer = 10000;
        ClientConfig.assetVersion = version.assetVersion ?? "";
        ClientConfig.metaVersion = ClientConfig.localeVersion = ClientConfig.hotfixVersion = "0";
        ClientConfig.appURL = version.updateUrl ?? "";
        ClientConfig.redirectLoginIp = false;
        ClientConfig.supportLanguages = ReadLanguages(answer.languages);
        SaveInstallUpdateInfo(version.showUpdate ? version.updateUrl ?? "" : "");
        ClientConfig.minVersionNum = CommonUtil.GetAppVersionNumber("0.0.0");
    }

    private static HashSet<string>? ReadLanguages(string? languages)
    {
        if (string.IsNullOrEmpty(languages))
        {
            D.warn("supportLanguages no limit");
            return null;
        }
        D.warn("{0}", "supportLanguages config is " + languages);
        var supported = new HashSet<string>(languages.Split(','));
        D.warn("{0}", "supportLanguages is " + string.Join(',', supported));
        return supported;
    }

    private void GetVersionInfoFail(string reason)
    {
        D.warn("{0}", "[Loading Step]download vms failed! info:" + reason);
        SendEvent("download_vms_finish_fail", Json(("reason", reason), ("url", _url), ("tryCount", m_tryCount.ToString(CultureInfo.InvariantCulture))));
    }

    private static void SendEvent(string id, string parameter) => SDKManager.Instance?.SendLoginFunnel(-1, -1, -1, "", id, parameter, "", "", "vms_info", "");

    private static string Json(params ReadOnlySpan<(string Key, string Value)> members)
    {
        var json = new JsonObject();
        foreach (var (key, value) in members) json[key] = value;
        return json.ToJsonString();
    }
}
