using Ketch;

namespace Cinderhold;

/// <summary>A platform with a store that charges the player.</summary>
public abstract class AbstractPlatformFacade_Android : AbstractPlatformFacade
{
    private const string StoreHasNoAccount = "-1002";

    public override string PackageName => AndroidUtil.GetPackageName();

    public override void Pay(PlatformFacade.PayData data, PlatformFacade.PlatformRequestDelegate? callback)
    {
        TellPayStep("PayStart");
        TellPayStep("PayStart_1_HasPendingData");
        TellPayStep("PayStart_2_RequestGameCentralOrderId");
        GameCentralServerRequestOrder(data, callback);
    }

    public virtual void OnPaySuccess(string param)
    {
        TellPayStep("PayStart_6_GooglePaySuccess");
        Answer("PayError_GooglePaySuccessRequestCallbackIsNull", new(true, PlatformFacade.ResponseErrorLevel.CanIgnore, param));
    }

    public virtual void OnPayFailed(string param)
    {
        TellPayStep("PayStart_6_GooglePayFailed", param);
        if (Answer("PayError_GooglePayFailedRequestCallbackIsNull", new(false, PlatformFacade.ResponseErrorLevel.Fatal, param)))
            ClientConfig.payHandler.Cancel();
    }

    public virtual void OnPayCancel(string param)
    {
        TellPayStep("PayStart_6_GooglePayCancel", param);
        if (param == StoreHasNoAccount) ApplicationFacade.instance.SendNotification("Pay_cancel_xiaomi_error");
        Answer("PayError_GooglePayCancelRequestCallbackIsNull", new(false, PlatformFacade.ResponseErrorLevel.CanIgnore, param));
    }

    private bool Answer(string stepWithoutCallback, PlatformFacade.ResponseMessage message)
    {
        if (TakeCallback() is not { } callback)
        {
            TellPayStep(stepWithoutCallback);
            return false;
        }
        callback(message);
        return true;
    }
}
