using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

// The data about the device and the current payment that analytics events contain.
public static partial class ClientConfig
{
    public static string? sessionId;
    public static string? network;
    public static int biMainBuildingLevel;
    public static int playerBaseLv;
    public static string deivceModel = Machine.Current.DeviceModel;
    public static string deviceOs = Environment.OSVersion.VersionString;
    public static string biPayOrderId = "", biPayPriceId = "", biPayGiftId = "", biPaySdkOrderId = "";
    /// <summary>The timer of the current payment. It is canceled when the game is paused.</summary>
    public static TimerHandle payHandler = new();
    public static float sendCgLoginTime;
    public static int biAccountBindSrc;

    /// <param name="ret">The return code of the event; int.MinValue leaves it out.</param>
    public static Dictionary<string, object?> GetPhoneBaseInfo(int ret)
    {
        var info = DeviceInfo();
        info["FI"] = FrameIndex;
        if (ret != int.MinValue) info["ret"] = ret;
        return info;
    }

    public static Dictionary<string, object?> GetPayInfo()
    {
        var info = DeviceInfo();
        info["orderId"] = biPayOrderId;
        info["priceId"] = biPayPriceId;
        info["giftId"] = biPayGiftId;
        info["orderid"] = biPaySdkOrderId;
        return info;
    }

    private static Dictionary<string, object?> DeviceInfo() => new()
    {
        ["deivceModel"] = deivceModel,
        ["deviceOs"] = deviceOs,
        ["adid"] = PlatformFacade.instance.active.adId,
        ["TempID"] = sessionId,
        ["level"] = -1,
        ["mainBuildingLevel"] = biMainBuildingLevel,
        ["network"] = network,
        ["clientVersion"] = BuildNumber,
    };
}
