using System.Text.Json.Nodes;

namespace Cinderhold;

/// <summary>The platform of this build: it has no store, and answers each payment at once with success.</summary>
public class DevPlatform : AbstractPlatformFacade
{
    public override string orderUri => ClientConfig.GetLoginIP() + "facebook/order";

    public override void Pay(PlatformFacade.PayData data, PlatformFacade.PlatformRequestDelegate? callback)
    {
        _requestCallback = callback;
        _testPlatformPay ??= new DevPlatformPayImp();
        _testPlatformPay.Pay(data);
        OnPaySuccess("");
    }

    public void OnPaySuccess(string param) =>
        TakeCallback()?.Invoke(new PlatformFacade.ResponseMessage(true, PlatformFacade.ResponseErrorLevel.CanIgnore, param));

    public override void OnGameCentralServerOrderSuccess(JsonObject? rawData, PlatformFacade.PlatformRequestDelegate? callback)
    {
    }

    public override void OnGameCentralServerPurchaseFinishSuccess(JsonObject? rawData,
        PlatformFacade.PlatformRequestDelegate? callback, JsonObject purchaseJson)
    {
    }
}

public class DevPlatformPayImp : ITestPlatformPay
{
    public void Pay(PlatformFacade.PayData data)
    {
    }

    public void OnPayComplete(JsonObject rawData)
    {
    }
}

public static class DevPlatformHelper
{
    public static void SetCallback() => PlatformFacade.instance.SetTestPlatformPayImp(new DevPlatformPayImp());
}
