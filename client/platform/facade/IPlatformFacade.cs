using System;
using System.Collections.Generic;
using System.Text.Json.Nodes;

namespace Cinderhold;

/// <summary>A product of the store. Scripts implement it.</summary>
public interface IPlatformPayProduct
{
    string id { get; }
    bool isSubscription { get; }
}

/// <summary>Replaces the store in tests.</summary>
public interface ITestPlatformPay
{
    void Pay(PlatformFacade.PayData data);
    void OnPayComplete(JsonObject rawData);
}

/// <summary>The platform's services: accounts, payments, pushes, the advertising id.</summary>
public interface IPlatformFacade
{
    string currentChannelId { get; }
    string PackageName { get; }
    /// <summary>The advertising id, encrypted.</summary>
    string adId { get; }
    void Initialize();
    void InitPayProducts(IEnumerator<IPlatformPayProduct> products);
    void InitPayProducts2(string items, string subs);
    void SetUserPrivacyPolicyAgreeState(string userId, bool agreed, PlatformFacade.PlatformRequestDelegate? callback);
    string? GetProductPrice(string priceId);
    void QueryProductsPrice(bool force);
    void CheckUnconsumedPurchase();
    bool queryProductsPriceDone { get; }
    void Pay(PlatformFacade.PayData data, PlatformFacade.PlatformRequestDelegate? callback);
    void SetTestPlatformPayImp(ITestPlatformPay imp);
    void Dispose();
    string? serverPushToken { get; }
    bool isAppFirstStartup { get; }
    string deepLink { get; }
    void RegisterPushNotificationService(string param, Action<bool, string> callback);
    void SendLocalNotification(int id, string title, string message, long delay);
    void ClearLocalNotification();
    void ReloadGameClear();
    void OnCommitAdId(string adid);
    void loginNew(Action<string> callback);
    void bindNew(string para, Action<string>? callback);
    void unbindNew(string para, Action<string>? callback);
    void LoginPlatform(int platformId, Action<string> callback);
    void LogoutPlatform(int platformId, Action<string> callback);
    void FindUserByPlatform(string para, Action<string>? callback);
    void Verify();
}
