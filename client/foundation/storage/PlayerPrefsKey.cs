namespace Cinderhold;

/// <summary>The keys of settings that belong to the device.</summary>
public class PlayerPrefsKey
{
    public const string ROLE_ID = "roleId";
    public const string GOOGLEPLAY_ADID = "GooglePlayAdIdKey";
    public const string DEVICE_UNIQUE_ID = "deviceUniqueId";
    public const string GAMECENTER_ADID = "GamecenterAdIdKey";
    public const string PURCHASE_SUB = "PURCHASE_SUB";
    public const string ACCOUNT_LOGIN = "ACCOUNT_LOGIN";
    public const string SOCKETADDRESS = "SOCKETADDRESS";
    public const string CUSTOM_HEAD_PATH = "CUSTOM_HEAD_PATH";
    public const string CUSTOM_HEAD_PATH_URL = "CUSTOM_HEAD_PATH_URL";
}
