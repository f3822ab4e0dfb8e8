using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Connects the game to the SDK of the phone's activity. It calls methods of the activity by name, and the SDK answers by
/// calling methods of this component by name. This file contains the start, the login and the queries.
/// </summary>
public partial class SDKManager : Component
{
    private static SDKManager? ms_Instance;

    public event Action<bool>? OnSDKInitOver;
    public Action<bool, string>? OnSDKLoginOver;

    /// <summary>The number of failed starts, which <see cref="AppLaunch"/> counts and resets.</summary>
    public int SDKInitRetryTimes;

    private JavaObject? m_androidObj;

    public static SDKManager? Instance => ms_Instance;

    protected void OnCreated() => ms_Instance = this;

    public static void ResetStatic()
    {
        ms_Instance = null;
        mainToHotEvent = default;
        hotToMainEvent = default;
    }

    public void Dispose()
    {
        OnSDKInitOver = null;
        onSdkPayOver = null;
    }

    public void SendEvent(int sn)
    {
    }

    public bool UseSdkLogin() => true;
    public bool UseSdk() => true;

    public void OnInit()
    {
        DataCountUtils.SetEvent("Advertisement_SDK_init_begin", ClientConfig.GetPhoneBaseInfo(int.MinValue));
        AdvertisementUtils.InitAdvertisement();
        DataCountUtils.SetEvent("Advertisement_SDK_init_end", ClientConfig.GetPhoneBaseInfo(int.MinValue));
    }

    /// <summary>Starts the SDK. The result is passed to <see cref="OnSDKInitOver"/>.</summary>
    public void StartInit(bool retry)
    {
        D.warn(retry ? "[Loading Step] : SDKManagerInit_Retry" : "[Loading Step] : SDKManagerInit");
        hotToMainEvent += OnHotToMainEvent;
        m_androidObj = Java.CurrentActivity;
        m_androidObj!.Call("SDKInit");
    }

    public void OnSDKInitSuccess(string msg)
    {
        D.warn("[Loading Step] : OnSDKInitSuccess");
        OnSDKInitOver?.Invoke(true);
        SDKGetUnReadMsg();
    }

    public void OnSDKInitFail(int code)
    {
        D.warn("[Loading Step] : OnSDKInitFail:{0}", code);
        OnSDKInitOver?.Invoke(false);
    }

    public void SDKLogin(Action<bool, string>? callback)
    {
        D.warn("[Loading Step] : SDKLogin");
        OnSDKLoginOver = callback;
        m_androidObj!.Call("SDKLogin");
    }

    public void OnEmailLoginSuccess(string msg)
    {
        D.warn("[Loading Step] : OnEmailLoginSuccess:"); // the login data is omitted, since it is secret
        OnSDKLoginOver?.Invoke(true, msg);
    }

    public void OnEmailLoginFail(string msg)
    {
        D.warn("{0}", "[Loading Step] : OnEmailLoginFail:" + msg);
        OnSDKLoginOver?.Invoke(false, msg);
    }

    public string GetLanguage() => Ask("SDKLanguage", before: "GetLanguage");
    public string GetCountry() => Ask("SDKCountry", before: "GetCountry");
    public string GetChannelId() => Ask("SDKChannelId", after: "GetChannelId:");
    public string GetSDKOSVersion() => Ask("SDKOSVersion", after: "GetSDKOSVersion:");
    public string GetSDKOS() => Ask("SDKOS", after: "GetSDKOS:");
    public string GetSDKVersion() => Ask("SDKVersion", after: "SDKVersion:");
    public string GetAdjustAdid() => Ask("GetAdjustAdid", after: "GetAdjustAdid:");
    public string GetSDKModel() => Ask("SDKModel", before: "GetSDKModel");
    public string GetSubDeviceId() => Ask("GetGpsAdid", after: "GetSubDeviceId:");
    public string GetNetWork() => Ask("GetNetWork", after: "GetNetWork:");

    public string ReadPasteboardContent() => "";
    public void SdkRestartApp() => SetAndroidSDKData("SdkRestartApp");

    /// <summary>
    /// The height in pixels that a keyboard on the screen covers. A desktop shows neither a keyboard nor a text dialog.
    /// </summary>
    public float GetKeyboardHeight(bool includeInput) => 0;

    private string Ask(string method, string? before = null, string? after = null)
    {
        if (before != null) D.warn("[Loading Step] : " + before);
        string answer = m_androidObj!.Call<string>(method);
        if (after != null) D.warn("{0}", "[Loading Step] : " + after + answer);
        return answer;
    }

    private bool HasActivity() => (m_androidObj ??= Java.CurrentActivity) != null;

    private void SendData(string funName, params object?[] args)
    {
        if (HasActivity()) m_androidObj!.Call(funName, args);
        else Log.Info($"m_androidObj is null:{funName}");
    }

    private void SetAndroidSDKData(string funName, params object?[] args)
    {
        if (HasActivity()) m_androidObj!.Call(funName, args);
        else Log.Info($"调用SDK接口:{funName},参数:{args},提示:m_androidObj is null");
    }

    private void AndroidSDKPayProduct(string funName, params object?[] args)
    {
        if (!HasActivity())
        {
            Log.Info("m_androidObj is null");
            return;
        }
        Log.Info("第六步：调用SDK支付接口（如果没有反应，请中台查找失败原因）");
        m_androidObj!.Call(funName, args);
    }
}
