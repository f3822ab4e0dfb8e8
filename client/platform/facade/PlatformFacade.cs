using System;
using System.Collections.Generic;
using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Gives access to the services of the platform.</summary>
public partial class PlatformFacade
{
    private static PlatformFacade? _instance;
    private PlatformFacadeFactory? _factory;
    private IPlatformFacade? _innerPlatform;

    public static PlatformFacade instance => _instance ??= new PlatformFacade();

    /// <summary>The address of the game server in the reply to the last login; "" before.</summary>
    public static string GameServer { get; internal set; } = "";

    public static void ResetStatic()
    {
        _instance = null;
        GameServer = "";
    }

    public IPlatformFacade active => _innerPlatform ??= (_factory ?? new PlatformFacadeFactory()).CreatePlatform();

    public void Initialize(PlatformFacadeFactory factory)
    {
        _factory = factory;
        active.Initialize();
    }

    public void Partial_Initialize()
    {
        try
        {
            AndroidUtil.GetAndroidSDKVersion();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    public void Partial_Dispose()
    {
    }

    public string PackageName() => active.PackageName;
    public void InitPayProducts(IEnumerator<IPlatformPayProduct> products) => active.InitPayProducts(products);
    public void InitPayProducts2(string items, string subs) => active.InitPayProducts2(items, subs);
    public void Dispose() => active.Dispose();
    public void SetUserPrivacyPolicyAgreeState(string userId, bool agreed, PlatformRequestDelegate? callback) =>
        active.SetUserPrivacyPolicyAgreeState(userId, agreed, callback);
    public string? GetProductPrice(string priceId) => active.GetProductPrice(priceId);
    public void QueryProductsPrice(bool force) => active.QueryProductsPrice(force);
    public void CheckUnconsumedPurchase() => active.CheckUnconsumedPurchase();
    public bool queryProductsPriceDone => active.queryProductsPriceDone;
    public void Pay(PayData data, PlatformRequestDelegate? callback) => active.Pay(data, callback);
    public void SetTestPlatformPayImp(ITestPlatformPay imp) => active.SetTestPlatformPayImp(imp);
    public string? serverPushToken => active.serverPushToken;
    public void RegisterPushNotificationService(string param, Action<bool, string> callback) => active.RegisterPushNotificationService(param, callback);
    public void SendLocalNotification(int id, string title, string message, long delay) => active.SendLocalNotification(id, title, message, delay);
    public void ClearLocalNotification() => active.ClearLocalNotification();
    public void ReloadGameClear() => active.ReloadGameClear();
    public void loginNew(Action<string> callback) => active.loginNew(callback);
    public void bindNew(string para, Action<string>? callback) => active.bindNew(para, callback);
    public void unbindNew(string para, Action<string>? callback) => active.unbindNew(para, callback);
    public void LoginPlatform(int platformId, Action<string> callback) => active.LoginPlatform(platformId, callback);
    public void LogoutPlatform(int platformId, Action<string> callback) => active.LogoutPlatform(platformId, callback);
    public void FindUserByPlatform(string para, Action<string>? callback) => active.FindUserByPlatform(para, callback);
    public void Verify() => active.Verify();

    /// <summary>True if the account is bound to another platform, and so can be restored on another device.</summary>
    public bool HasBindedAccount()
    {
        string tourist = ServerPlatformId.TOURIST.ToString(CultureInfo.InvariantCulture);
        return ClientConfig.bindPlatforms.Exists(platform => platform != tourist);
    }

    public bool HasBindPlatform(string platformId) => ClientConfig.bindPlatforms.Contains(platformId);

    public static Dictionary<string, object?>? GetConfig(Dictionary<string, object?>? context, List<string>? tags)
    {
        if (context == null && tags == null) return null;
        context ??= [];
        if (tags is { Count: > 0 }) context["elva-tags"] = tags;
        return new() { ["elva-custom-metadata"] = context };
    }

    // These methods do nothing, since there is no customer service.
    public void SetCustomerServiceServerId(string id) { }
    public void SetCustomerServiceUserId(string id) { }
    public void SetCustomerServiceUserName(string name) { }
    public void ShowFAQ(Dictionary<string, object?>? context, List<string>? tags) { }
    public void ShowElva(Dictionary<string, object?>? context, List<string>? tags) { }
    public void ShowElvaFormsUrl(string formId, string roleId, string roleName) { }
    public void ShowConversation(Dictionary<string, object?>? context, List<string>? tags) { }
}

public class PlatformFacadeFactory
{
    public virtual IPlatformFacade CreatePlatform()
    {
        var holder = new SceneObject("PlatformFacade");
        holder.KeepAcrossScenes();
        return holder.AddComponent<DevPlatform>();
    }
}
