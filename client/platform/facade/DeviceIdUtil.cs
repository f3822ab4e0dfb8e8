using System;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Creates and stores the id by which the servers recognize this device.</summary>
public static class DeviceIdUtil
{
    private const string DeviceSetting = "deviceUniqueId", AdSetting = "GooglePlayAdIdKey";

    /// <summary>The machine's own id, the same for every game folder.</summary>
    public static string deviceUniqueIdentifier { get; } =
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes("cinderhold " + Environment.MachineName + Environment.UserName)))[..32];

    public static void InitDeviceInfo()
    {
        string id = StoredSettings.GetText(DeviceSetting);
        if (id == "")
        {
            id = AndroidUtil.readUUID() ?? "";
            if (id == "")
            {
                id = newId();
                AndroidUtil.SaveUUID(id);
            }
            StoredSettings.Set(DeviceSetting, id);
        }
        ClientConfig.uniqueDeviceId = id;
        ClientConfig.biUniqueDeviceId = deviceUniqueIdentifier;
        if (StoredSettings.GetText(AdSetting) is { Length: > 0 } adId) PlatformFacade.instance.active.OnCommitAdId(adId);
    }

    public static string newId() => deviceUniqueIdentifier + DateTimeOffset.UtcNow.ToUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture);
}
