/*
 * Defines the requests as virtual methods with harmless defaults, so a caller can hold an SDKBase
 * and a platform class overrides only what it supports. SDKForAndroid does so by forwarding to
 * Java methods. Requests without a result do nothing by default, and queries return a fixed value
 * that is not null. A caller cannot tell an unsupported request from one that was carried out.
 */
namespace Cinderhold;

/// <summary>All requests that the game can send to the SDK of a platform. By default they do nothing.</summary>
public class SDKBase
{
    public virtual void SetGameVersion(string gameVersion) { }
    public virtual void SDKInit() { }
    /// <summary>
    /// SDKForAndroid overrides neither this nor OnSDKInitFail, so on that class both do nothing.
    /// </summary>
    public virtual void OnSDKInitSuccess() { }
    public virtual void OnSDKInitFail() { }
    /// <summary>
    /// Nearly all parameters are strings, so two swapped arguments still compile; keep the order
    /// equal here, in the override and at the callers.
    /// </summary>
    public virtual void SDKSubmitRoleInfo(string balance, string castleLevel, string createTime, string gameVersion, string partyName, string userId,
        string roleId, string roleName, string roleLevel, string vip, string zoneId, string zoneName, string payAmount, string payCurrency,
        string payGoodsName, string payTransId, int paramInt, string totalCost, string completeSeason, string fiveStarHero)
    { }
    public virtual void SDKSendGameEvent(string gameVer, string platformId, string roleId, int serverId, int roleLevel, int castleLevel, int vip,
        string allianceId, string eventid, string eventParam, string gameAccount, string sessionid, string logType, string shortId)
    { }
    /// <summary>
    /// SDKForAndroid leaves this one empty and fetches the product information through
    /// SDKGetAndroidProductInfo, which returns it as a string.
    /// </summary>
    public virtual void SDKGetProductInfo() { }
    public virtual string SDKGetAndroidProductInfo() => "";
    public virtual void SDKLogin() { }
    public virtual void SDKRequestWebURL() { }
    public virtual void SDKPay(string userId, string productId, string goodsName, string markMsg, double amount, string notifyUrl, string currency, string uid)
    {
    }
    public virtual string SDKAppId() => "";
    public virtual string SDKOS() => "";
    public virtual string SDKOSVersion() => "";
    public virtual string SDKLanguage() => "";
    public virtual string SDKCountry() => "";
    public virtual int SDKIsiPhoneXSeries() => 0;
    /// <summary>
    /// The only string default here that is not empty: two numbers joined by "&amp;". SDKForAndroid
    /// does not override it, so code that splits the text gets two parts there as well.
    /// </summary>
    public virtual string SDKSafeArea() => "110&64";
    public virtual string SDKIdfa() => "";
    public virtual string SDKIdfv() => "";
    public virtual string SDKDeviceId() => "";
    public virtual string SDKModel() => "";
    public virtual string GetGpsAdid() => "";
    public virtual string GetAndroidId() => "";
    public virtual string GetCpId() => "";
    public virtual string GetAdjustAdid() => "";
    public virtual void GoMarket(string appId) { }
    /// <summary>
    /// Not overridden in SDKForAndroid, so the request has no effect there.
    /// </summary>
    public virtual void SDKJumpSetting() { }
    public virtual void SDKLocalPush(int id, int type, string title, string content, int delaySeconds) { }
    public virtual void SDKCancelLocalPush(int pushId) { }
    public virtual void SDKCancelAllLocalPush() { }
    public virtual void SDKStartLocalPushEveryDay(int hour, int minutes, int type, string title, string content, int msgId) { }
    public virtual void SDKCancelLocalPushEveryDay(int msgId) { }
    /// <summary>
    /// Takes a message id despite "All" in the name; SDKForAndroid passes it on to the Java method.
    /// </summary>
    public virtual void SDKCancelAllLocalPushEveryDay(int msgId) { }
    public virtual string SDKFCMToken() => "";
    public virtual void SDKGetUnReadMsg() { }
    public virtual void SDKShowAllFaqs(string userId, string roleId, string roleLevel, string roleName,
        string castleLevel, string createTime, string zoneId, string totalCost)
    {
    }
    /// <summary>
    /// Shares its parameter list with the FAQ and conversation requests, but SDKForAndroid does not
    /// override it.
    /// </summary>
    public virtual void SDKShowAnnouncement(string userId, string roleId, string roleLevel, string roleName,
        string castleLevel, string createTime, string zoneId, string totalCost)
    {
    }
    public virtual void SDKShowConversation(string userId, string roleId, string roleLevel, string roleName,
        string castleLevel, string createTime, string zoneId, string totalCost)
    {
    }
    public virtual void SDKShowSingleSection(string userId, string roleId, string roleLevel, string roleName,
        string castleLevel, string createTime, string zoneId, string totalCost)
    {
    }
    /// <summary>
    /// The same eight values as the related requests, followed by the id of the FAQ entry.
    /// </summary>
    public virtual void SDKShowSingleFaq(string userId, string roleId, string roleLevel, string roleName,
        string castleLevel, string createTime, string zoneId, string totalCost, string faqId)
    {
    }
    public virtual void SDKGetInviteCode() { }
    public virtual void SDKReportInviteInfo(string code) { }
    public virtual string SDKChannelId() => "";
    public virtual void ExitGame() { }
    public virtual void ShowToast(string content) { }
}
