/*
 * Carries player reports and service requests from the game to the platform, and answers back to
 * the game and its scripts. Outgoing calls pass a method name with positional arguments to
 * SendData or SetAndroidSDKData, or call the activity handle directly. Answers arrive in the On...
 * methods, which store a value, run a callback or raise mainToHotEvent. Account binding makes the
 * full round trip: OnHotToMainEvent maps a key from the scripts to a Java call, and a success or
 * failure method reports the outcome under its own key.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;
using Cinderhold.Engine;
using EventUtils;

namespace Cinderhold;

// Reports about the player, customer service, push messages and bound accounts.
public partial class SDKManager
{
    /// <summary>Raised by the client for the scripts.</summary>
    public static SafeAction<string, object?> mainToHotEvent;
    /// <summary>Raised by the scripts for the client.</summary>
    public static SafeAction<string, object?> hotToMainEvent;

    /// <summary>
    /// Holds the last count received; text that is not a valid integer sets it to 0.
    /// </summary>
    public int serviceUnReadCount;
    public Action<int>? onSdkGetServiceUnReadCount;
    public Action? onCacheServiceInfo;

    public void SDKSubmitRoleInfo(string balance, string castleLevel, string createTime, string gameVersion, string partyName, string userId,
        string roleId, string roleName, string roleLevel, string vip, string zoneId, string zoneName, string payAmount, string payCurrency,
        string payGoodsName, string payTransId, int paramInt, string totalCost, string completeSeason, string fiveStarHero)
    {
        // Product information and the cache callback come before the report, so an exception in
        // either one keeps the report from being sent.
        GetProductInfo();
        onCacheServiceInfo?.Invoke();
        SendData("SDKSubmitRoleInfo", balance, castleLevel, createTime, gameVersion, partyName, userId, roleId, roleName, roleLevel, vip, zoneId,
            zoneName, payAmount, payCurrency, payGoodsName, payTransId, paramInt, totalCost, completeSeason, fiveStarHero);
    }

    public void OnCacheServiceInfo() => onCacheServiceInfo?.Invoke();

    /// <summary>Reports a funnel event: a step of the start, the login or the game.</summary>
    public void SendLoginFunnel(int roleLevel, int castleLevel, int vip, string allianceId, string eventid, string eventParam, string gameAccount,
        string sessionid, string logType, string shortId) =>
        SendData("SDKSendGameEvent", ClientConfig.appVersion, ClientConfig.userId, ClientConfig.roleId.ToString(CultureInfo.InvariantCulture),
            ClientConfig.serverId, roleLevel, castleLevel, vip, allianceId, eventid, eventParam, gameAccount, sessionid, logType, shortId);

    /// <summary>
    /// Sends a log event through the funnel, with -1 for the three levels and empty strings for the
    /// account fields. A null dictionary gives an empty parameter string, while an empty dictionary
    /// is serialised as {}.
    /// </summary>
    public void SendLogEvent(string eventId, string LogType, Dictionary<string, object>? paramsDic) =>
        SendLoginFunnel(-1, -1, -1, "", eventId, paramsDic == null ? "" : JsonSerializer.Serialize(paramsDic, _plainJson), "", "", LogType, "");

    /// <summary>
    /// Appends the asset version to the program version: "1.2" and 34 give "1.2.34". The invariant
    /// culture keeps the text independent of the device's language.
    /// </summary>
    public void SetGameAssetVersion(int assetVersion) =>
        SendData("SetGameResourceVersion", string.Create(CultureInfo.InvariantCulture, $"{Machine.Version}.{assetVersion}"));

    /// <summary>
    /// Takes the same arguments as SDKShowConversation below, but goes through SetAndroidSDKData
    /// and under another method name.
    /// </summary>
    public void ShowConversation(string userId, string roleId, string roleLevel, string roleName, string castleLevel,
        string createTime, string zoneId, string totalCost) =>
        SetAndroidSDKData("ShowConversation", userId, roleId, roleLevel, roleName, castleLevel, createTime, zoneId, totalCost);

    public void SDKShowConversation(string userId, string roleId, string roleLevel, string roleName,
        string castleLevel, string createTime, string zoneId, string totalCost) =>
        SendData("SDKShowConversation", userId, roleId, roleLevel, roleName, castleLevel, createTime, zoneId, totalCost);

    public void ShowAllFaqs(string userId, string roleId, string roleLevel, string roleName, string castleLevel,
        string createTime, string zoneId, string totalCost) =>
        SetAndroidSDKData("ShowAllFaqs", userId, roleId, roleLevel, roleName, castleLevel, createTime, zoneId, totalCost);

    public void ShowSingleFaq(string userId, string roleId, string roleLevel, string roleName, string castleLevel,
        string createTime, string zoneId, string totalCost, string faqId) =>
        SetAndroidSDKData("ShowSingleFaq", userId, roleId, roleLevel, roleName, castleLevel, createTime, zoneId, totalCost, faqId);

    public void SDKGetUnReadMsg()
    {
        SetAndroidSDKData("SDKGetUnReadMsg");
        Log.Info("SDKGetUnReadMsg-获取未读消息");
    }

    public void OnGetServiceUnReadCount(string count)
    {
        // "7" gives 7 and "-1" gives -1; null, "abc" or a number beyond int gives 0. The field is
        // set before the callback, so listeners see the new count in both places.
        serviceUnReadCount = int.TryParse(count, NumberStyles.Integer, CultureInfo.InvariantCulture, out int unread) ? unread : 0;
        onSdkGetServiceUnReadCount?.Invoke(serviceUnReadCount);
    }

    public void OnGetUnreadMessageCount(string count) => OnGetServiceUnReadCount(count);

    public string SDKFCMToken()
    {
        // Fetches the activity if there is none yet and keeps it for later calls. There is no
        // catch here, so a failure reaches the caller, unlike in SDKForAndroid.SDKFCMToken.
        m_androidObj ??= Java.CurrentActivity;
        return m_androidObj!.Call<string>("SDKFCMToken");
    }

    public void SDKLocalPush(int id, int type, string title, string content, int delaySeconds) =>
        SetAndroidSDKData("SDKLocalPush", id, type, title, content, delaySeconds);

    public void SDKCancelLocalPush(int id) => SetAndroidSDKData("SDKCancelLocalPush", id);

    /// <summary>
    /// The keys must match those the scripts send exactly, including case; an unknown key is
    /// ignored without a log entry. The activity handle must already be set, because it is not
    /// fetched here.
    /// </summary>
    public void OnHotToMainEvent(string key, object? param)
    {
        switch (key)
        {
            // This query needs no account tag, so param is ignored.
            case "SDKQueryBindList": m_androidObj!.Call("queryBindList"); break;
            case "SDKBind": CallWithTag("bindThirdUser", param); break;
            case "SDKUnbind": CallWithTag("unbindThirdUser", param); break;
            case "SDKSwitch": CallWithTag("switchThirdUserV2", param); break;
        }
    }

    /// <summary>
    /// The answer is passed on as unparsed text, so the scripts must read the JSON themselves.
    /// </summary>
    public void OnQueryBindListSuccess(string jsonArray) => mainToHotEvent.SafeInvoke("QueryBindListSuccess", jsonArray);
    public void OnQueryBindListFail(string json) => mainToHotEvent.SafeInvoke("QueryBindListFail", json);
    /// <summary>
    /// Success carries no data, so handlers of this key must accept null.
    /// </summary>
    public void OnBindSuccess() => mainToHotEvent.SafeInvoke("BindSuccess", null);
    public void OnBindFail(string json) => mainToHotEvent.SafeInvoke("BindFail", json);
    public void OnUnbindSuccess() => mainToHotEvent.SafeInvoke("UnbindSuccess", null);
    public void OnUnbindFail(string json) => mainToHotEvent.SafeInvoke("UnbindFail", json);
    public void OnSwitchSuccess(string result) => mainToHotEvent.SafeInvoke("SwitchSuccess", result);

    public void OnSwitchFail(string json)
    {
        Log.Warning("[SDKManager::OnSwitchFail] json: " + json);
        mainToHotEvent.SafeInvoke("SwitchFail", json);
    }

    private void CallWithTag(string method, object? param)
    {
        int tag = ParseSdkTagParam(param);
        // A negative tag means that the parameter was refused and already logged, so no Java call
        // is made and no answer event follows from it.
        if (tag >= 0) m_androidObj!.Call(method, tag);
    }

    /// <summary>
    /// Returns the tag, or a negative number if it is unusable: 2 gives 2, null gives -1 with one
    /// error logged, and the string "2" gives -1 with two.
    /// </summary>
    private static int ParseSdkTagParam(object? param)
    {
        const string refused = "[SDKManager::ParseSdkTagParam]SDK tag param error!";
        int tag = -1;
        // Matches only a boxed int. A long or double is not converted, even if its value would
        // fit, and ends in the error branch.
        if (param is int given) tag = given;
        else if (param != null) D.error("{0}", $"expected an account tag, got {param} ({param.GetType().Name})");
        if (tag < 0) D.error(refused);
        return tag;
    }
}
