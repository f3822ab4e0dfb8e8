using System;
using System.Collections.Generic;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Cinderhold;

// Payments with a store. The game's central server creates an order, the store charges the player, and the central server is
// notified. This file contains the first and the last step.
public abstract partial class AbstractPlatformFacade
{
    private const string NoAnswer = "Request Central Server Error!", Refused = "Internal Server Error!";

    public void GameCentralServerRequestOrder(PlatformFacade.PayData data, PlatformFacade.PlatformRequestDelegate? callback)
    {
        GetPayCurrencyInfo(data.priceId, out string payCurrency, out string payPrice);
        _requestCallback = callback;
        var fields = new Dictionary<string, string>
        {
            ["userId"] = data.appUid ?? "",
            ["productId"] = data.productId ?? "",
            ["currencyName"] = payCurrency,
            ["localCurrency"] = payPrice,
            ["extData"] = data.extData?.ToString() ?? "",
            ["unionid"] = PlatformFacade.instance.active.adId ?? "",
        };
        WWWRequest.Post(orderUri, response =>
        {
            if (response is { IsSuccess: false })
            {
                TellPayStep("PayStart_2_RequestGameCentralOrderId_BACKUP");
                WWWRequest.Post(orderUri, OnGameCentralServerOrderComplete, fields, null, 10);
            }
            else OnGameCentralServerOrderComplete(response);
        }, fields, null, 10);
    }

    public void OnGameCentralServerOrderComplete(WWWResponse? response)
    {
        if (response == null)
        {
            OutputLogger.Error("OnGameCentralServerOrderComplete response is null");
            return;
        }
        var callback = TakeCallback();
        string text = response.www?.text ?? "";
        try
        {
            if (!response.IsSuccess)
            {
                TellPayStep("PayError_RequestGameCentralOrderIdFailed");
                DataCountUtils.SetErrorEvent("game", $"url:{response.url} {response.error}");
                callback?.Invoke(new(false, PlatformFacade.ResponseErrorLevel.CanRewind, response.error ?? NoAnswer));
                return;
            }
            TellPayStep("PayStart_3_RequestGameCentralOrderIdSuccess");
            var reply = Parse(text, out string? problem);
            if (problem != null) OutputLogger.Error($"Parse json Exception:{problem} {text}");
            if (Ret(reply) == 0)
            {
                ClientConfig.biPayOrderId = (string?)reply!["orderId"] ?? "";
                ClientConfig.biPayPriceId = (string?)reply["priceId"] ?? "";
                TellPayStep("PayStart_4_RequestGameCentralOrderIdDataSuccess");
                OnGameCentralServerOrderSuccess(reply, callback);
                return;
            }
            TellPayStep("PayError_RequestGameCentralOrderReturnERROR", text);
            callback?.Invoke(new(false, PlatformFacade.ResponseErrorLevel.Fatal, (string?)reply?["msg"] ?? Refused));
        }
        catch (Exception exception)
        {
            OutputLogger.Error($"Exception :{exception.Message} response success:{response.IsSuccess} data:{text}");
        }
    }

    public void OnGameCentralServerPurchaseFinishComplete(WWWResponse? response, JsonObject purchaseJson)
    {
        var callback = TakeCallback();
        string text = response?.www?.text ?? "";
        if (response is not { IsSuccess: true })
        {
            TellPayStep("PayError_SendPaySuccessToGameCenterFailed", $"{response?.url} {response?.error} {text}");
            callback?.Invoke(new(false, PlatformFacade.ResponseErrorLevel.CanRewind, response?.error ?? NoAnswer));
            return;
        }
        TellPayStep("PayStart_8_SendPaySuccessToGameCenterSuccess");
        var reply = Parse(text, out string? problem);
        if (problem != null)
        {
            // An unreadable answer, such as a proxy's error page, does not confirm the purchase. It stays open and is reported once
            // more.
            OutputLogger.Error($"Parse json Exception:{problem} {text}");
            TellPayStep("PayError_SendPaySuccessToGameCenterFailed", text);
            callback?.Invoke(new(false, PlatformFacade.ResponseErrorLevel.CanRewind, NoAnswer));
            return;
        }
        switch (Ret(reply))
        {
            case null or 1:
                TellPayStep("PayStart_9_SendPaySuccessToGameCenterDataRepeatSuccess");
                OnGameCentralServerPurchaseFinishSuccess(reply, callback, purchaseJson);
                break;
            case 0:
                TellPayStep("PayStart_9_SendPaySuccessToGameCenterDataSuccess");
                OnGameCentralServerPurchaseFinishSuccess(reply, callback, purchaseJson);
                break;
            default:
                TellPayStep("PayError_SendPaySuccessToGameCenterDataError");
                callback?.Invoke(new(false, PlatformFacade.ResponseErrorLevel.Fatal, (string?)reply!["msg"] ?? Refused));
                break;
        }
    }

    protected static void TellPayStep(string step, string? error = null)
    {
        var parameters = ClientConfig.GetPayInfo();
        if (error != null) parameters["error"] = error;
        DataCountUtils.SetEvent(step, parameters);
    }

    private static JsonObject? Parse(string text, out string? problem)
    {
        problem = null;
        try
        {
            return JsonNode.Parse(text)!.AsObject();
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException or NullReferenceException)
        {
            problem = exception.Message;
            return null;
        }
    }

    /// <summary>Returns the reply's "ret"; null if there is none. A value that is not a whole number is treated as a refusal.</summary>
    private static int? Ret(JsonObject? reply) =>
        reply?.ContainsKey("ret") != true ? null : reply["ret"] is JsonValue ret && ret.TryGetValue(out int code) ? code : -1;
}
