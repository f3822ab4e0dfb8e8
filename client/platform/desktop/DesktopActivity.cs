using System;
using System.Text.Json.Nodes;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Answers for the platform's SDK on a desktop. Each answer comes on a later frame, never inside the call, as it would
/// from a phone; a start that is asked for again waits a little, so that a failing one does not spin.
/// </summary>
public class DesktopActivity : JavaObject
{
    /// <summary>
    /// What all that scripts can read has in place of the player's token. Scripts may come from a download, and the token would
    /// open his account for ever.
    /// </summary>
    public const string Ticket = "kept by the game";

    internal const string TokenSetting = "DesktopLoginToken";
    private const float PauseBetweenStarts = 0.5f;

    private bool _startedBefore;

    public virtual void SDKInit()
    {
        Answer("OnSDKInitSuccess", "", _startedBefore ? PauseBetweenStarts : 0);
        _startedBefore = true;
    }

    /// <summary>One account for each game folder: its token is made at the first login and stays.</summary>
    public virtual void SDKLogin()
    {
        string token = StoredSettings.GetText(TokenSetting);
        if (token == "") StoredSettings.Set(TokenSetting, token = Guid.NewGuid().ToString("N"));
        Answer("OnEmailLoginSuccess", new JsonObject { ["sign"] = "desktop-" + token[..8], ["token"] = Ticket }.ToJsonString());
    }

    /// <summary>The token itself, for the login at the account service and for nothing else.</summary>
    internal static string Redeem(string? token) => token == Ticket ? StoredSettings.GetText(TokenSetting) : token ?? "";

    public void SdkRestartApp() => Log.Info("The game asks to be started again.");

    public string SDKLanguage() => DeviceLanguage.Current.ToString();
    public string SDKCountry() =>
        System.Globalization.RegionInfo.CurrentRegion.TwoLetterISORegionName is { Length: 2 } region && region != "IV" ? region : "US";
    public string SDKChannelId() => "desktop";
    public string SDKOSVersion() => Environment.OSVersion.VersionString;
    public string SDKOS() => Environment.OSVersion.Platform.ToString();
    public string SDKVersion() => Machine.Version;
    public string GetAdjustAdid() => "";
    public string SDKModel() => Machine.Current.DeviceModel;
    public string GetGpsAdid() => "";
    public string GetNetWork() => Machine.IsNetworkReachable ? "wifi" : "no";
    public string SDKFCMToken() => "";

    // A desktop has no store: nothing is on offer, and a purchase fails as it does on a phone without one.
    public void SDKGetGoogleProductInfoAsync() => Answer("OnGetGoogleProductInfoFailure", "no store on this machine");
    public void SDKPay(string userId, string productId, string goodsName, string markMsg, double amount, string notifyUrl, string currency, string serverId) =>
        Answer("OnPurchaseFail", "no store on this machine");

    // Reports to the SDK, which need no answer.
    public void SDKSubmitRoleInfo(string balance, string castleLevel, string createTime, string gameVersion, string partyName, string userId,
        string roleId, string roleName, string roleLevel, string vip, string zoneId, string zoneName, string payAmount, string payCurrency,
        string payGoodsName, string payTransId, int paramInt, string totalCost, string completeSeason, string fiveStarHero)
    { }
    public void SDKSendGameEvent(string gameVersion, string userId, string roleId, int serverId, int roleLevel, int castleLevel, int vip,
        string allianceId, string eventId, string eventParam, string gameAccount, string sessionId, string logType, string shortId) =>
        FunnelEvent?.Invoke(eventId, eventParam, logType);
    public void SetGameResourceVersion(string version) { }
    public void SDKLocalPush(int id, int type, string title, string content, int delaySeconds) { }
    public void SDKCancelLocalPush(int id) { }

    /// <summary>Raised for every funnel event, with its name, parameter and group.</summary>
    public static event Action<string, string, string>? FunnelEvent;

    // There is no help desk on a desktop, so there are never unread messages.
    public void ShowConversation(string userId, string roleId, string roleLevel, string roleName, string castleLevel,
        string createTime, string zoneId, string totalCost)
    {
    }
    public void SDKShowConversation(string userId, string roleId, string roleLevel, string roleName,
        string castleLevel, string createTime, string zoneId, string totalCost)
    {
    }
    public void ShowAllFaqs(string userId, string roleId, string roleLevel, string roleName, string castleLevel,
        string createTime, string zoneId, string totalCost)
    {
    }
    public void ShowSingleFaq(string userId, string roleId, string roleLevel, string roleName, string castleLevel,
        string createTime, string zoneId, string totalCost, string faqId)
    {
    }
    public void SDKGetUnReadMsg() => Answer("OnGetServiceUnReadCount", "0");

    // No other accounts can be bound on a desktop.
    public void queryBindList() => Answer("OnQueryBindListSuccess", "[]");
    public void bindThirdUser(int tag) => Answer("OnBindFail", "{}");
    public void unbindThirdUser(int tag) => Answer("OnUnbindFail", "{}");
    public void switchThirdUserV2(int tag) => Answer("OnSwitchFail", "{}");

    public string getPackageName() => Machine.Identifier;

    private static void Answer(string message, string text, float delay = 0) =>
        AnswerLater(() =>
        {
            if (SDKManager.Instance is { } manager && manager != null) manager.SceneObject.Send(message, text);
        }, delay);
}
