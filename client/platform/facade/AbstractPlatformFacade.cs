using System;
using System.Collections.Generic;
using System.Text.Json.Nodes;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The behavior that all platforms share. Operations that need a store or a phone do nothing here.</summary>
public abstract partial class AbstractPlatformFacade : Component, IPlatformFacade
{
    private const string FirstStartupSetting = "IsAppFirstStartup";

    /// <summary>The callback of the current payment or order. It is removed before it is called.</summary>
    protected PlatformFacade.PlatformRequestDelegate? _requestCallback;
    protected ITestPlatformPay? _testPlatformPay;
    private string _adId = "";
    private bool _isAppFirstStartup;
    protected readonly List<string> _productItems = [], _productSubs = [];
    private Routine? _privacyRoutine;
    private Action<bool, string>? _pushRegisterCallback;
    /// <summary>The server's own push token. None of the game's services provides one.</summary>
    protected string? _serverToken = null;

    public virtual string currentChannelId => "";
    public virtual string adId => _adId;

    public virtual void Initialize()
    {
        _isAppFirstStartup = !StoredSettings.Has(FirstStartupSetting);
        if (_isAppFirstStartup) StoredSettings.Set(FirstStartupSetting, 1);
        ClearLocalNotification();
    }

    protected virtual void DoInitPayProducts()
    {
    }

    public virtual void Dispose()
    {
        _isAppFirstStartup = false;
        _requestCallback = null;
        StopRoutine(_privacyRoutine);
        _privacyRoutine = null;
    }

    public virtual void Verify() { }
    public virtual string? GetProductPrice(string priceId) => null;
    public virtual bool queryProductsPriceDone { get; set; }
    public virtual void QueryProductsPrice(bool force) { }
    public virtual void CheckUnconsumedPurchase() { }
    public abstract void Pay(PlatformFacade.PayData data, PlatformFacade.PlatformRequestDelegate? callback);
    public virtual string deepLink => "";
    public abstract string orderUri { get; }
    public virtual void GetPayCurrencyInfo(string? priceId, out string payCurrency, out string payPrice) => payCurrency = payPrice = "";
    public abstract void OnGameCentralServerOrderSuccess(JsonObject? rawData, PlatformFacade.PlatformRequestDelegate? callback);
    public abstract void OnGameCentralServerPurchaseFinishSuccess(JsonObject? rawData,
        PlatformFacade.PlatformRequestDelegate? callback, JsonObject purchaseJson);
    public virtual string? serverPushToken => _serverToken;

    public virtual void RegisterPushNotificationService(string param, Action<bool, string> callback)
    {
        if (_pushRegisterCallback != null || string.IsNullOrEmpty(_serverToken)) _pushRegisterCallback = callback;
        else callback(true, _serverToken);
    }

    public virtual void SendLocalNotification(int id, string title, string message, long delay) { }
    public virtual void ClearLocalNotification() { }
    public virtual string PackageName => "";
    public virtual void LoginPlatform(int platformId, Action<string> callback) { }
    public virtual void LogoutPlatform(int platformId, Action<string> callback) { }

    public bool isAppFirstStartup => _isAppFirstStartup;
    public void InitPayProducts(IEnumerator<IPlatformPayProduct> products) => DoInitPayProducts();

    public void InitPayProducts2(string items, string subs)
    {
        _productItems.Clear();
        _productSubs.Clear();
        if (!string.IsNullOrEmpty(items)) _productItems.AddRange(items.Split(','));
        if (!string.IsNullOrEmpty(subs)) _productSubs.AddRange(subs.Split(','));
        DoInitPayProducts();
    }

    public void SetTestPlatformPayImp(ITestPlatformPay imp) => _testPlatformPay = imp;
    public void ReloadGameClear() => _pushRegisterCallback = null;

    public void OnCommitAdId(string adid)
    {
        _adId = EncryptUtility.EncryptString(adid);
        DataCountUtils.SetAdId();
    }

    public static void CopyDictionary<K, V>(Dictionary<K, V> source, Dictionary<K, V> target) where K : notnull
    {
        foreach (var (key, value) in source) target[key] = value;
    }

    protected PlatformFacade.PlatformRequestDelegate? TakeCallback()
    {
        var callback = _requestCallback;
        _requestCallback = null;
        return callback;
    }
}
