/*
 * Forwards game requests to methods of the current Java activity, which are looked up by name.
 * Each override passes its arguments unchanged to one of two helpers: AndroidCall for requests
 * without a result and AndroidCallRetStr for queries that return text. Both share the cached
 * activity handle and fetch it again only while it is null. Because the helpers catch exceptions,
 * callers see a failed request as a normal return and a failed query as an empty string.
 */
using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Sends the requests to the SDK of the phone's activity. Errors are logged and not thrown.</summary>
public class SDKForAndroid : SDKBase
{
    /// <summary>
    /// Filled by the constructor, or by the first call that finds it null. Once set, it is kept for
    /// the life of this object and not refreshed.
    /// </summary>
    private JavaObject? m_androidObj;

    public SDKForAndroid()
    {
        Log.Error("!!! open the class handle of the player");
        // The activity may still be null at this point; that is no error, since both helpers try
        // again.
        m_androidObj = Java.CurrentActivity;
    }

    public override void SDKInit()
    {
        Log.Error("!!! SDKInit");
        // The name is a plain string that the compiler cannot check; a wrong one shows up only as
        // a logged exception at run time.
        AndroidCall("SDKInit");
    }

    /// <summary>
    /// The twenty arguments are matched by position. Only paramInt is not a string, so a swap of
    /// two others would compile and send wrong data without an error.
    /// </summary>
    public override void SDKSubmitRoleInfo(string balance, string castleLevel, string createTime, string gameVersion, string partyName, string userId,
        string roleId, string roleName, string roleLevel, string vip, string zoneId, string zoneName, string payAmount, string payCurrency,
        string payGoodsName, string payTransId, int paramInt, string totalCost, string completeSeason, string fiveStarHero) =>
        AndroidCall("SDKSubmitRoleInfo", balance, castleLevel, createTime, gameVersion, partyName, userId, roleId, roleName, roleLevel, vip, zoneId,
            zoneName, payAmount, payCurrency, payGoodsName, payTransId, paramInt, totalCost, completeSeason, fiveStarHero);

    /// <summary>
    /// The levels, vip and the server id go over as integers here, while SDKSubmitRoleInfo sends
    /// its levels and vip as strings.
    /// </summary>
    public override void SDKSendGameEvent(string gameVer, string platformId, string roleId, int serverId, int roleLevel, int castleLevel, int vip,
        string allianceId, string eventid, string eventParam, string gameAccount, string sessionid, string logType, string shortId) =>
        AndroidCall("SDKSendGameEvent", gameVer, platformId, roleId, serverId, roleLevel, castleLevel, vip, allianceId, eventid, eventParam,
            gameAccount, sessionid, logType, shortId);

    /// <summary>
    /// The Java method has no "Android" in its name. The similar SDKGetProductInfo of the base
    /// class is not overridden and does not lead here.
    /// </summary>
    public override string SDKGetAndroidProductInfo() => AndroidCallRetStr("SDKGetProductInfo");
    public override void SDKLogin() => AndroidCall("SDKLogin");
    public override void SDKRequestWebURL() => AndroidCall("SDKRequestWebURL");
    /// <summary>
    /// The amount stays a double, so no text formatting or culture affects it.
    /// </summary>
    public override void SDKPay(string userId, string productId, string goodsName, string markMsg, double amount,
        string notifyUrl, string currency, string uid) =>
        AndroidCall("SDKPay", userId, productId, goodsName, markMsg, amount, notifyUrl, currency, uid);
    public override string SDKAppId() => AndroidCallRetStr("SDKAppId");
    public override string SDKOS() => AndroidCallRetStr("SDKOS");
    public override string SDKOSVersion() => AndroidCallRetStr("SDKOSVersion");
    public override string SDKLanguage() => AndroidCallRetStr("SDKLanguage");
    public override string SDKCountry() => AndroidCallRetStr("SDKCountry");
    public override string SDKDeviceId() => AndroidCallRetStr("SDKDeviceId");
    public override string SDKModel() => AndroidCallRetStr("SDKModel");
    public override string GetGpsAdid() => AndroidCallRetStr("GetGpsAdid");
    public override string GetAndroidId() => AndroidCallRetStr("GetAndroidId");
    public override string GetCpId() => AndroidCallRetStr("GetCpId");
    public override string GetAdjustAdid() => AndroidCallRetStr("GetAdjustAdid");
    /// <summary>
    /// As with the other void requests, returning from here does not prove that the activity
    /// accepted the call.
    /// </summary>
    public override void GoMarket(string appId) => AndroidCall("GoMarket", appId);
    public override void SDKLocalPush(int id, int type, string title, string content, int delaySeconds) =>
        AndroidCall("SDKLocalPush", id, type, title, content, delaySeconds);
    public override void SDKCancelLocalPush(int pushId) => AndroidCall("SDKCancelLocalPush", pushId);
    public override void SDKCancelAllLocalPush() => AndroidCall("SDKCancelAllLocalPush");
    public override void SDKStartLocalPushEveryDay(int hour, int minutes, int type, string title, string content, int msgId) =>
        AndroidCall("SDKStartLocalPushEveryDay", hour, minutes, type, title, content, msgId);
    public override void SDKCancelLocalPushEveryDay(int msgId) => AndroidCall("SDKCancelLocalPushEveryDay", msgId);
    /// <summary>
    /// The Java method receives msgId as well, although the name speaks of all pushes.
    /// </summary>
    public override void SDKCancelAllLocalPushEveryDay(int msgId) => AndroidCall("SDKCancelAllLocalPushEveryDay", msgId);
    public override string SDKFCMToken() => AndroidCallRetStr("SDKFCMToken");
    public override void SDKGetUnReadMsg() => AndroidCall("SDKGetUnReadMsg");
    /// <summary>
    /// From here on, the customer service requests use Java names without the "SDK" prefix, so the
    /// name cannot be derived from that of the C# method.
    /// </summary>
    public override void SDKShowAllFaqs(string userId, string roleId, string roleLevel, string roleName,
        string castleLevel, string createTime, string zoneId, string totalCost) =>
        AndroidCall("ShowAllFaqs", userId, roleId, roleLevel, roleName, castleLevel, createTime, zoneId, totalCost);
    public override void SDKShowConversation(string userId, string roleId, string roleLevel, string roleName,
        string castleLevel, string createTime, string zoneId, string totalCost) =>
        AndroidCall("ShowConversation", userId, roleId, roleLevel, roleName, castleLevel, createTime, zoneId, totalCost);
    /// <summary>
    /// The Java name differs in more than the prefix: ShowCSFaqSection stands for
    /// SDKShowSingleSection.
    /// </summary>
    public override void SDKShowSingleSection(string userId, string roleId, string roleLevel, string roleName,
        string castleLevel, string createTime, string zoneId, string totalCost) =>
        AndroidCall("ShowCSFaqSection", userId, roleId, roleLevel, roleName, castleLevel, createTime, zoneId, totalCost);
    /// <summary>
    /// The FAQ id goes last, after the eight values shared with the other customer service
    /// requests.
    /// </summary>
    public override void SDKShowSingleFaq(string userId, string roleId, string roleLevel, string roleName,
        string castleLevel, string createTime, string zoneId, string totalCost, string faqId) =>
        AndroidCall("ShowSingleFaq", userId, roleId, roleLevel, roleName, castleLevel, createTime, zoneId, totalCost, faqId);
    public override void SDKGetInviteCode() => AndroidCall("SDKGetInviteCode");
    public override void SDKReportInviteInfo(string code) => AndroidCall("SDKReportInviteInfo", code);
    public override string SDKChannelId() => AndroidCallRetStr("SDKChannelId");
    public override void ExitGame() => AndroidCall("ExitGame");
    public override void ShowToast(string content) => AndroidCall("ShowToast", content);

    /// <summary>
    /// Calls a Java method and ignores any result. It is public, so code can also reach activity
    /// methods that have no override here.
    /// </summary>
    public void AndroidCall(string funcName, params object?[] args)
    {
        if (m_androidObj != null) Log.Error("!!!  m_androidObj != null");
        else
        {
            Log.Error("!!!  m_androidObj == null");
            // Only a missing handle is fetched. If there is still no activity, the call below
            // fails inside the try block and the error is logged.
            m_androidObj = Java.CurrentActivity;
        }
        try
        {
            m_androidObj!.Call(funcName, args);
        }
        catch (Exception exception)
        {
            // Only the message is logged, without type or stack trace, and the caller is not told.
            Log.Error(exception.Message);
        }
    }

    /// <summary>
    /// Returns the text from the Java method, or an empty string after an exception. A caller thus
    /// cannot distinguish a failure from an empty answer except through the log.
    /// </summary>
    public string AndroidCallRetStr(string funcName, params object?[] args)
    {
        try
        {
            // Inside the try block, so a failure to get the activity also ends in the empty
            // string.
            m_androidObj ??= Java.CurrentActivity;
            return m_androidObj!.Call<string>(funcName, args);
        }
        catch (Exception exception)
        {
            Log.Info(exception.Message);
            return "";
        }
    }
}
