/*
 * Requests the store's product list through the phone's activity and turns a purchase into a
 * payment call of the SDK. GetProductInfo only sends the request; the answer arrives in
 * OnGetGoogleProductInfoSuccess, which fills skuDetailsDic, where both buy methods look up the
 * amount and the currency. They end in SdkPay, and the outcome comes back through one of the
 * OnPurchase methods, which hands a code to onSdkPayOver. Set that handler before buying, since a
 * result that finds none is only logged.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Cinderhold.Engine;

namespace Cinderhold;

// The products of the store, and purchases.
public partial class SDKManager
{
    private const int Bought = 1, NotBought = 2, Cancelled = 3;
    private static readonly JsonSerializerOptions _plainJson = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    [NotAuthored] public string productInfo = "";
    private readonly Dictionary<string, SkuDetails> skuDetailsDic = [];

    /// <summary>Called with the result of a purchase: 1 for success, 2 for failure, 3 when the player canceled it.</summary>
    public Action<int>? onSdkPayOver;

    /// <summary>
    /// Hands out the live dictionary, which ReadProducts clears and refills in place, so a kept
    /// reference follows the next list.
    /// </summary>
    public Dictionary<string, SkuDetails> SkuDetailsDic => skuDetailsDic;

    /// <summary>
    /// Resets the raw text but not skuDetailsDic, so products read earlier can still be bought
    /// until a new answer replaces them.
    /// </summary>
    public void GetProductInfo()
    {
        Log.Info($"开始获取商品列表，支付平台：{PlatformManager.platformType}");
        productInfo = "";
        SetAndroidSDKData("SDKGetGoogleProductInfoAsync");
    }

    public void OnGetGoogleProductInfoSuccess(string jsonArray)
    {
        productInfo = jsonArray;
        // An empty answer skips the parsing and leaves the products of the previous answer in
        // place.
        if (!string.IsNullOrEmpty(productInfo)) ReadProducts();
        Log.Info($"获取商品列表数据成功,商品数量为：{skuDetailsDic.Count}, 列表数据为：{jsonArray}");
    }

    public void OnGetGoogleProductInfoFailure(string json) => Log.Info($"获取商品列表数据失败,错误信息为：{json}");

    public void OnGetProductSuccess(string jsonArray)
    {
    }

    public void OnGetProductFail(string jsonMessage)
    {
    }

    /// <summary>Buys a product from the store's list. For any other product it only logs an error.</summary>
    public void BuyIapProduct(string productId, string goodsName, string orderId, string productSn)
    {
        // The dictionary fills only when the SDK's answer arrives; until then the lookup below
        // misses and no payment starts.
        if (skuDetailsDic.Count == 0) GetProductInfo();
        Log.Info($"[商品列表数量(BuyIapProduct)] Count: {skuDetailsDic.Count}");
        string markMsg = Mark(orderId, productSn).ToJsonString(_plainJson);
        if (skuDetailsDic.TryGetValue(productId, out var product))
        {
            Log.Info("第四步：商品列表中存在对应商品，开始准备调用SDK支付接口。商品id为：" + productId);
            SdkPay(ClientConfig.platformId, productId, goodsName, markMsg, product.mAmout, ClientConfig.payServerCallbackAddr, product.mPriceCurrencyCode, "");
        }
        else Log.Error("第四步：商品列表中不存在对应商品，请中台查找失败原因！商品id为：" + productId);
    }

    /// <summary>Buys a product at the shown price when the store's list has none.</summary>
    public void BuyIapProductAll(string productId, string goodsName, string orderId, string productSn, string showPrice, string roleId)
    {
        if (skuDetailsDic.Count == 0) GetProductInfo();
        Log.Info($"[商品列表数量(BuyIapProductAll)] Count: {skuDetailsDic.Count}");
        var mark = Mark(orderId, productSn);
        mark["roleId"] = roleId;
        double amount;
        string currency;
        if (skuDetailsDic.TryGetValue(productId, out var product))
        {
            (amount, currency) = (product.mAmout, product.mPriceCurrencyCode);
            Log.Info("第四步：商品列表中存在对应商品，开始准备调用SDK支付接口。商品id为：" + productId);
        }
        else
        {
            // The invariant culture makes "4.99" parse as 4.99 on any device language. Text such
            // as "4,99" or "$4.99" does not parse and gives 0.
            if (!double.TryParse(showPrice, NumberStyles.Float, CultureInfo.InvariantCulture, out amount)) amount = 0;
            currency = "USD";
            Log.Info("第四步：商品列表中不存在对应商品，使用配置表中商品信息！商品id为：" + productId);
        }
        SdkPay(ClientConfig.platformId, productId, goodsName, mark.ToJsonString(_plainJson), amount, ClientConfig.payServerCallbackAddr, currency, "");
    }

    public void SdkPay(string? userId, string productId, string goodsName, string markMsg, double amount, string? notifyUrl, string currency, string orderId)
    {
        Log.Info("第五步：当前为安卓平台，开始调用SDK支付接口");
        // The arguments are matched by position, so their order must stay that of the activity's
        // method. The order number travels inside markMsg, whose serverId comes from payServerId,
        // not from the serverId passed here.
        AndroidSDKPayProduct("SDKPay", userId, productId, goodsName, markMsg, amount, notifyUrl, currency,
            ClientConfig.serverId.ToString(CultureInfo.InvariantCulture));
    }

    public void OnPurchaseSuccess(string transId)
    {
        Log.Info("第七步：支付成功:" + transId);
        onSdkPayOver?.Invoke(Bought);
    }

    public void OnPurchaseFail(string code)
    {
        Log.Info("第七步：支付失败:" + code);
        onSdkPayOver?.Invoke(NotBought);
    }

    public void OnPurchaseCancel()
    {
        Log.Info("第七步：支付取消");
        onSdkPayOver?.Invoke(Cancelled);
    }

    private static JsonObject Mark(string orderId, string productSn) => new()
    {
        ["orderId"] = orderId,
        ["productSn"] = productSn,
        ["serverId"] = ClientConfig.payServerId.ToString(CultureInfo.InvariantCulture),
    };

    /// <summary>
    /// Clears before parsing, so malformed JSON, which throws, or a root that is not an array
    /// leaves the dictionary empty. An element without a required text also throws, and the
    /// products before it stay.
    /// </summary>
    private void ReadProducts()
    {
        skuDetailsDic.Clear();
        if (JsonNode.Parse(productInfo) is not JsonArray products) return;
        foreach (var element in products)
        {
            var json = element!.AsObject();
            var product = new SkuDetails
            {
                mSku = Text(json, "mSku"),
                mPriceCurrencyCode = Text(json, "mPriceCurrencyCode"),
                mPriceUI = Text(json, "mPriceUI"),
                mAmout = json["mAmout"]?.GetValue<double>() ?? 0,
                mType = json.ContainsKey("mType") ? Text(json, "mType") : "",
            };
            // The first product with an mSku wins; a later one with the same mSku is logged and
            // dropped.
            if (!skuDetailsDic.TryAdd(product.mSku, product)) Log.Error("[Product ID is duplicate] : " + product.mSku);
        }
    }

    /// <summary>
    /// A missing key and a JSON null both throw. A missing mType never gets here, because the
    /// caller tests for the key first.
    /// </summary>
    private static string Text(JsonObject json, string key) =>
        json[key]?.ToString() ?? throw new KeyNotFoundException($"a product of the store: expected '{key}', got {json.ToJsonString(_plainJson)}");
}
